export interface DeviceDetails {
  deviceId: string;
  devicePlatform: string;
  deviceModel: string;
  deviceVersion: string;
  appName: string;
}

export interface SignedIn {
  username: string;
  /** Scheme and host of the user's server. */
  server: string;
  device: DeviceDetails;
  /** Page that a link asked for while nobody was signed in. */
  route?: string;
}

export interface SignOutOptions {
  ask?: boolean;
  tellServer?: boolean;
  /** When the server does not sign the device out, the user stays, or leaves all the same: told of it, or not. */
  refused?: 'stay' | 'tell' | 'wipe';
}

/** One kind of notification, and whether the user wants it. */
export interface NotificationField {
  /** Text key. */
  name: string;
  value: string;
  checked: boolean;
}

/** Somebody for whom the user may act. */
export interface SwitchCandidate {
  username: string;
  displayName: string;
  empCode?: string;
  imageUrl?: string | null;
}

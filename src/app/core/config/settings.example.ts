/**
 * What each build sets for itself. Copied to `settings.ts` (which git does not keep) when that is missing.
 * Any other key of `BuildConfig` can be set here too.
 */
export const settings = {
  /** Address of the server, scheme and host. Empty: the one that serves the app. */
  server: '',
  /** For static maps, places and geocoding. Empty: the sample server and a drawn plan stand in for them. */
  googleMapKey: '',
  signUpPage: true,
  mrapikey: 'sampleCareerKey00001',
  mrapisecret: 'sampleCareerSecret00000000000001',
  wellnessKey: '0123456789abcdef0123456789abcdef',
};

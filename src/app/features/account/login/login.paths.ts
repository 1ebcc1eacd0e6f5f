/** What is asked of a server before anybody is signed in on it. */
export const loginPaths = {
  authConfigList: '/noAuth/authConfigList',
  otp: '/noAuth/otp',
  loginCount: '/loginCount',
  ldap: '/ldap',
  sso: '/sso',
  customLogin: '/customLogin',
  atlogin: '/atlogin',
  forgotPassword: '/noAuth/forgotPassword',
  registrationForm: '/noAuth/userRegistration/form',
  checkUniqueId: '/noAuth/userRegistration/checkUniqueId/:id',
  registerUser: '/noAuth/userRegistration/registerUser',
} as const;

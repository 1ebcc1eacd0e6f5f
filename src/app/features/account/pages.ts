export const accountPages = {
  GetStarted: () => import('./get-started/get-started.page').then(m => m.GetStarted),
  IndividualAndCorporatePage: () =>
    import('./individual-and-corporate/individual-and-corporate.page').then(m => m.IndividualAndCorporatePage),
  LoginPage: () => import('./login/login.page').then(m => m.LoginPage),
  TabsPage: () => import('./tabs/tabs.page').then(m => m.TabsPage),
  MoreMenu: () => import('./more-menu/more-menu.page').then(m => m.MoreMenu),
  RegistrationPage: () => import('./one-time-password/registration.page').then(m => m.RegistrationPage),
  ForgotPasswordModel: () => import('./forgot-password/forgot-password.page').then(m => m.ForgotPasswordModel),
  SignUpPage: () => import('./sign-up/sign-up.page').then(m => m.SignUpPage),
  TermsAndConditionsModal: () => import('./sign-up/terms-and-conditions.modal').then(m => m.TermsAndConditionsModal),
  SettingsPage: () => import('./settings/settings.page').then(m => m.SettingsPage),
  SettingsMenuPage: () => import('./settings-menu/settings-menu.page').then(m => m.SettingsMenuPage),
  AboutYouPage: () => import('./about-you/about-you.page').then(m => m.AboutYouPage),
  EmploymentDetailsPage: () => import('./employment-details/employment-details.page').then(m => m.EmploymentDetailsPage),
  EditProfilePage: () => import('./edit-profile/edit-profile.page').then(m => m.EditProfilePage),
  ChangePasswordPage: () => import('./change-password/change-password.page').then(m => m.ChangePasswordPage),
  NotificationSettingsPage: () =>
    import('./notification-settings/notification-settings.page').then(m => m.NotificationSettingsPage),
  ContactSupportPage: () => import('./contact-support/contact-support.page').then(m => m.ContactSupportPage),
  SwitchUserPage: () => import('./switch-user/switch-user.page').then(m => m.SwitchUserPage),
  ChangeLanguagePage: () => import('./change-language/change-language.page').then(m => m.ChangeLanguagePage),
  FlexiblePay: () => import('./flexible-pay/flexible-pay.page').then(m => m.FlexiblePay),
  MoreTabPage: () => import('./more-tab/more-tab.page').then(m => m.MoreTabPage),
};

type Names = typeof accountPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

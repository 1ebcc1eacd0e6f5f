const sectionPages = () => import('./sections/section.pages');
const entryModal = () => import('./sections/entry.modal').then(m => m.EntryModal);

export const profilePages = {
  ProfilePage: () => import('./tab/profile.page').then(m => m.ProfilePage),

  ProfileHomePage: () => import('./career/profile-home.page').then(m => m.ProfileHomePage),
  AboutMeModalPage: () => import('./career/about-me.modal').then(m => m.AboutMeModalPage),

  WorkExperiencePage: () => sectionPages().then(m => m.WorkExperiencePage),
  EducationPage: () => sectionPages().then(m => m.EducationPage),
  LanguagesPage: () => sectionPages().then(m => m.LanguagesPage),
  OthersPage: () => sectionPages().then(m => m.OthersPage),
  LicenseAndCertificationPage: () => sectionPages().then(m => m.LicenseAndCertificationPage),
  WorkExperienceModalPage: entryModal,
  EducationModalPage: entryModal,
  LanguagesModalPage: entryModal,
  OthersModalPage: entryModal,
  LicenceAndCertificationModalPage: entryModal,
};

type Names = typeof profilePages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

/** Pages that several features open and none of them owns. */
export const uiPages = {
  EmployeeList: () => import('./people/employee-list.modal').then(m => m.EmployeeList),
  SharedListModalPage: () => import('./people/shared-list.modal').then(m => m.SharedListModalPage),
  SelectOwnerPage: () => import('./people/select-owner.modal').then(m => m.SelectOwnerPage),
  PhoneContacts: () => import('./people/phone-contacts.modal').then(m => m.PhoneContacts),
  MultipleSelectionPage: () => import('./lists/multiple-selection.modal').then(m => m.MultipleSelectionPage),
  LocationSelect: () => import('./map/location-select.modal').then(m => m.LocationSelect),
  InfoMessagePage: () => import('./career/info-message.modal').then(m => m.InfoMessagePage),
  MenuPopover: () => import('./page/menu.popover').then(m => m.MenuPopover),
  'scoreDesc-Popover': () => import('./kpi/score-desc.popover').then(m => m.ScoreDescPopover),
  competencyModal: () => import('./kpi/competency.modal').then(m => m.CompetencyModal),
  EnlargeAndSave: () => import('./media/enlarge-and-save.modal').then(m => m.EnlargeAndSave),
};

type Names = typeof uiPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

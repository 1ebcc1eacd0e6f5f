/** The web view's own store, for texts only. */
type WebKey = KeptAtSignOut | 'KPIEmpId' | 'taskConfig';

/** These tell about the phone, not about the user. */
type KeptAtSignOut = 'previousLogin' | 'firstTimeLogin';

const ofTheUser: Exclude<WebKey, KeptAtSignOut>[] = ['KPIEmpId', 'taskConfig'];

export const webStorage = {
  get: (key: WebKey) => localStorage.getItem(key) ?? undefined,
  set: (key: WebKey, value: string) => localStorage.setItem(key, value),
  forgetUser: () => ofTheUser.forEach(key => localStorage.removeItem(key)),
};

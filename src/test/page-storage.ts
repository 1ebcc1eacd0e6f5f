/** The page that the tests run in. */
declare const jsdom: { window: Window };

// From version 25 on, Node has storages of its own, which would hide the page's.
for (const name of ['localStorage', 'sessionStorage'] as const)
  Object.defineProperty(globalThis, name, { value: jsdom.window[name] });

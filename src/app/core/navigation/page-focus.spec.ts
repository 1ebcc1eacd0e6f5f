import { lockWhatIsCovered } from './page-focus';

it('only the foremost layer can be reached, in whatever order the others go', () => {
  const layer = (name: string) => document.body.appendChild(document.createElement(name));
  const [pages, modal, question, loading, toast] = ['main', 'ion-modal', 'ion-alert', 'ion-loading', 'ion-toast'].map(layer);
  const tell = (event: string, layer: HTMLElement) => layer.dispatchEvent(new Event(event, { bubbles: true }));
  lockWhatIsCovered(pages);

  tell('willPresent', modal);
  tell('willPresent', question);
  tell('willPresent', toast);
  expect([pages.inert, modal.inert, question.inert]).toEqual([true, true, false]);
  tell('willPresent', loading);
  tell('willDismiss', modal);
  tell('willDismiss', question);
  expect([pages.inert, loading.inert]).toEqual([true, false]);
  tell('willDismiss', toast);
  tell('willDismiss', loading);
  expect(pages.inert).toBe(false);
});

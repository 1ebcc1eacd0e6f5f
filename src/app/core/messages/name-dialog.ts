/** A screen reader announces a dialog by its name, which Ionic gives only to one that has a header of Ionic's own. */
export function nameDialog(overlay: HTMLElement, name: string | null | undefined) {
  const dialog = (overlay.shadowRoot ?? overlay).querySelector('[role$=dialog]') ?? overlay;
  dialog.role ??= 'dialog';
  if (name) dialog.ariaLabel = name.trim();
}

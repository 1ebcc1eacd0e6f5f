import type { Locator } from '@playwright/test';
import type { TestApp } from '../app';

interface PickedFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

export const pdfFile = (name: string, buffer: Buffer = Buffer.from(`%PDF ${name}`)): PickedFile => ({
  name,
  mimeType: 'application/pdf',
  buffer,
});
export const pngFile = (name: string, buffer: Buffer): PickedFile => ({ name, mimeType: 'image/png', buffer });

/** An entry of the sheet that asks where a file is to come from. */
export const source = (app: TestApp, from: 'photos' | 'documents') =>
  app.page.locator('ion-action-sheet button').nth(from === 'photos' ? 1 : 2);

/** Taps what opens the phone's chooser, and picks these files there. */
export async function pickFiles(opener: Locator, files: PickedFile | PickedFile[]) {
  const chooser = opener.page().waitForEvent('filechooser');
  await opener.click();
  await (await chooser).setFiles(files);
}

import { strFromU8, unzipSync } from 'fflate';
import { readFileSync } from 'node:fs';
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

/** Taps what opens the phone's chooser, and picks these files there. A large one is sooner there by its path. */
export async function pickFiles(opener: Locator, files: PickedFile | PickedFile[] | string) {
  const chooser = opener.page().waitForEvent('filechooser');
  await opener.click();
  await (await chooser).setFiles(files);
}

/** The workbook that a step saves, with its numbers as numbers. */
export async function savedWorkbook(app: TestApp, step: () => Promise<void>) {
  const [download] = await Promise.all([app.page.waitForEvent('download'), step()]);
  const parts = unzipSync(readFileSync(await download.path()));
  const found = (xml: string, pattern: RegExp) => [...xml.matchAll(pattern)];
  const texts = found(strFromU8(parts['xl/sharedStrings.xml']), /<t[^>]*>([^<]*)<\/t>/g).map(([, text]) => text);
  const rows = found(strFromU8(parts['xl/worksheets/sheet1.xml']), /<row.*?<\/row>/g).map(([row]) =>
    found(row, /<c ([^>]*)><v>(.*?)<\/v>/g).map(([, kind, value]) => (kind.includes('t="s"') ? texts[+value] : +value)),
  );
  return { name: download.suggestedFilename(), rows };
}

import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { coreTestBed } from '../../test/core';
import { DownloadFolder } from './download-folder';

/** A phone that keeps its download folder to itself. */
const phone = vi.hoisted(() => {
  const files = new Map<string, string>();
  const at = ({ directory, path }: { directory: string; path: string }) => {
    if (directory !== 'DOCUMENTS') throw new Error('EACCES');
    return `file:///${directory}/${path}`;
  };
  return {
    writeFile: async (file: { directory: string; path: string; data: string }) => {
      files.set(at(file), file.data);
      return { uri: at(file) };
    },
    readdir: async (folder: { directory: string; path: string }) => ({
      files: [...files.keys()].filter(uri => uri.startsWith(at(folder))).map(uri => ({ name: uri.split('/').pop() })),
    }),
    deleteFile: async () => Promise.reject(new Error('No such file')),
    copy: async ({ from, directory, to, toDirectory }: Record<string, string>) => {
      if (!files.has(at({ path: from, directory }))) throw new Error('No such file');
      return { uri: encodeURI(`file:///${toDirectory}/${to}`) };
    },
    openDocumentFromLocalPath: vi.fn(async () => undefined),
  };
});
vi.mock('@capacitor/filesystem', () => ({
  Filesystem: phone,
  Directory: { Cache: 'CACHE', Documents: 'DOCUMENTS', ExternalStorage: 'EXTERNAL_STORAGE' },
}));
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: phone }));

it('keeps, lists and opens files among the documents where the download folder is closed', async () => {
  await coreTestBed();
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
  const folder = TestBed.inject(DownloadFolder);
  await folder.keep('decks/a1b2', new Blob(['ABC']));
  expect(['decks/a1b2', 'sales/a1b2'].map(await folder.kept())).toEqual([true, false]);
  await folder.open('decks/a1b2', 'My travels.pdf');
  expect(phone.openDocumentFromLocalPath).toHaveBeenCalledWith({ path: '/CACHE/My travels.pdf' });
  vi.restoreAllMocks();
});

import { TestBed } from '@angular/core/testing';
import { Directory } from '@capacitor/filesystem';
import { Preferences } from '@capacitor/preferences';
import { KeptFiles } from './kept-files';

const phone = vi.hoisted(() => ({ deleteFile: vi.fn<(file: object) => Promise<void>>(async () => undefined) }));
vi.mock('@capacitor/filesystem', () => ({ Filesystem: phone, Directory: { Documents: 'DOCUMENTS' } }));

it('deletes every file with the user, also those that were kept at the same time', async () => {
  await Preferences.clear();
  const keptFiles = TestBed.inject(KeptFiles);
  const files = ['a.pdf', 'b.pdf', 'a.pdf'].map(path => ({ path, directory: Directory.Documents }));
  await Promise.all(files.map(file => keptFiles.add(file)));
  await keptFiles.deleteAll();
  expect(phone.deleteFile.mock.calls).toEqual([[files[1]], [files[0]]]);
});

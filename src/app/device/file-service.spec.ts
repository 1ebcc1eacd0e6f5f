import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { coreTestBed } from '../../test/core';
import { FileService } from './file-service';

const phone = vi.hoisted(() => ({ writeFile: vi.fn(), openDocumentFromLocalPath: vi.fn(), savePhoto: vi.fn() }));
vi.mock('@capacitor/filesystem', () => ({
  Filesystem: phone,
  Directory: { Documents: 'DOCUMENTS', ExternalStorage: 'EXTERNAL_STORAGE' },
}));
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: phone }));
vi.mock('@capacitor-community/media', () => ({ Media: phone }));

describe('saving a file on a phone', () => {
  let told: string[];

  beforeEach(async () => {
    await coreTestBed();
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
    phone.writeFile
      .mockReset()
      .mockImplementation(async ({ directory, path }) => ({ uri: encodeURI(`file:///${directory}/${path}`) }));
    phone.openDocumentFromLocalPath.mockReset().mockResolvedValue(undefined);
    told = [];
    const reusableUtils = TestBed.inject(ReusableUtils);
    vi.spyOn(reusableUtils, 'showToast').mockImplementation(text => void told.push(text));
    vi.spyOn(reusableUtils, 'showResponseErrorToast').mockImplementation(text => void told.push(text));
  });

  const save = (name: string, data: string | Blob = 'QUJD', then?: 'open' | 'tell') =>
    TestBed.inject(FileService).save({ name, type: 'application/pdf', data }, then);
  const written = () => phone.writeFile.mock.calls.map(([{ path, data }]) => [path, data]);

  it('puts it into the download folder and says so', async () => {
    expect(await save('My report.pdf')).toBe(true);
    expect(await save('My report.pdf', new Blob(['ABC']))).toBe(true);
    expect(await save('../../My report.pdf', new Blob(['ABC']))).toBe(true);
    expect(written()).toEqual([
      ['Download/My_report.pdf', 'QUJD'],
      ['Download/My report.pdf', 'QUJD'],
      ['Download/My report.pdf', 'QUJD'],
    ]);
    expect(told).toEqual(Array(3).fill('downloadedSuccessfully'));
  });

  it('opens it when asked to, and tells where no app can', async () => {
    await save('My report.pdf', new Blob(['ABC']), 'open');
    expect(phone.openDocumentFromLocalPath).toHaveBeenCalledWith({ path: '/EXTERNAL_STORAGE/Download/My report.pdf' });
    expect(told).toEqual([]);
    phone.openDocumentFromLocalPath.mockRejectedValue(new Error());
    await save('a.pdf', 'QUJD', 'open');
    expect(told).toEqual(['downloadedSuccessfully']);
  });

  it("keeps a picture in the app's folder, on an iPhone in the album", async () => {
    const picture = { name: '../pier.png', type: 'image/png', data: new Blob(['ABC'], { type: 'image/png' }) };
    await TestBed.inject(FileService).savePicture(picture);
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
    await TestBed.inject(FileService).savePicture(picture);
    expect(written()).toEqual([['Download/BRIMVEL/pier.png', 'QUJD']]);
    expect(phone.savePhoto).toHaveBeenCalledExactlyOnceWith({ path: 'data:image/png;base64,QUJD' });
    expect(told).toEqual(Array(2).fill('downloadedSuccessfully'));
  });

  it('takes the documents where the download folder is closed, and reports when nothing is written', async () => {
    phone.writeFile.mockRejectedValueOnce(new Error());
    expect(await save('a.pdf')).toBe(true);
    expect(written().at(-1)![0]).toBe('a.pdf');
    phone.writeFile.mockRejectedValue(new Error());
    vi.spyOn(console, 'error').mockReturnValue();
    expect(await save('a.pdf')).toBe(false);
    expect(told).toEqual(['downloadedSuccessfully', 'fileNotSaved']);
  });
});

it.each([
  ['Report #3.PDF', 'ABC', { name: 'Report #3.PDF', document: 'QUJD' }, []],
  ['empty.pdf', '', undefined, ['emptyFile']],
  ['in the cloud.pdf', null, undefined, ['attachFileError']],
  ['run.exe', 'ABC', undefined, ['fileFormatNotSupported']],
])('a picked %s that holds %j', async (name, content, picked, messages) => {
  await coreTestBed();
  const told: string[] = [];
  const reusableUtils = TestBed.inject(ReusableUtils);
  vi.spyOn(reusableUtils, 'showToast').mockImplementation(text => void told.push(text));
  vi.spyOn(reusableUtils, 'showToastWithOk').mockImplementation(text => void told.push(text));
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: [new File([content ?? ''], name)] });
    this.dispatchEvent(new Event('change'));
  });
  if (content === null)
    vi.spyOn(FileReader.prototype, 'readAsDataURL').mockImplementation(function (this: FileReader) {
      this.dispatchEvent(new ProgressEvent('error'));
    });
  expect(await TestBed.inject(FileService).pick(['pdf'])).toEqual(picked);
  expect(told).toEqual(messages);
  vi.restoreAllMocks();
});

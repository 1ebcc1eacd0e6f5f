import { TestBed } from '@angular/core/testing';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { CameraProvider } from '@device/camera-provider';
import { coreTestBed } from '../../../test/core';
import { AttachmentField } from './attachment-field';

const moment = new Date('2026-03-02T08:00:00Z').getTime();
const plan: Attachment = { id: 1, docName: 'Plan.pdf', docType: 'pdf' };

afterEach(() => vi.restoreAllMocks());

it.each<[string, Source, Partial<AttachmentOptions>, Attachment[]]>([
  ['a photo', 'camera', {}, [{ docName: 2, docType: 'png', document: 'png' }]],
  ['a photo of a log', 'camera', { photoType: 'jpg' }, [{ docName: 2, docType: 'jpg', document: 'jpeg' }]],
  [
    'pictures from the library',
    'library',
    {},
    [
      { docName: `${moment}_0`, docType: 'jpeg', document: 'first' },
      { docName: `${moment}_1`, docType: 'jpeg', document: 'second' },
    ],
  ],
  [
    'a photo with a name of its own',
    'camera',
    { photoType: 'jpg', pictureName: () => 'k3x' },
    [{ docName: 'k3x', docType: 'jpg', document: 'jpeg' }],
  ],
])('%s has the name and type that servers know, and the content of that type', async (_, source, options, expected) => {
  await coreTestBed();
  vi.spyOn(Date, 'now').mockReturnValue(moment);
  const camera = TestBed.inject(CameraProvider);
  vi.spyOn(camera, 'captureImage').mockImplementation(async (type = 'jpeg') => type);
  vi.spyOn(camera, 'chooseImage').mockResolvedValue(['first', 'second']);
  vi.spyOn(TestBed.inject(ReusableUtils), 'choose').mockResolvedValue(source);

  const fixture = TestBed.createComponent(AttachmentField);
  fixture.componentRef.setInput('options', { from: ['library', 'camera'], most: 5, ...options });
  fixture.componentRef.setInput('files', [plan]);
  await fixture.componentInstance.attach();
  expect(fixture.componentInstance.files()).toEqual([plan, ...expected]);
});

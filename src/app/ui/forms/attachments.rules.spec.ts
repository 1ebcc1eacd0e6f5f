import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { join, megabytes, refusal } from './attachments.rules';

const mb = (size: number) => 'A'.repeat(Math.ceil((size * 1024 ** 2 * 4) / 3));
const file = (docName: string, document = docName): Attachment => ({ docName, docType: docName.split('.').at(-1)!, document });
const here = [file('plan.pdf'), file('1_0.jpeg', 'picture')];

it.each<[string, Source, Attachment, Partial<AttachmentOptions>, string | undefined]>([
  ['a new document', 'document', file('other.pdf'), {}, undefined],
  ['one above the limit', 'document', file('other.pdf'), { most: 2 }, 'maximunAttachmentLength'],
  ['another kind', 'document', file('notes.txt'), {}, 'supportedFormats'],
  ['a kind that this field takes', 'document', file('notes.txt'), { types: ['txt'] }, undefined],
  ['the name of another', 'document', file('plan.pdf', 'new'), {}, 'attErr'],
  ['the name of another where content counts', 'document', file('plan.pdf', 'new'), { same: 'content' }, undefined],
  ['the bare name of another', 'document', file('plan.xlsx'), {}, undefined],
  ['the bare name of another where it counts', 'document', file('plan.xlsx'), { same: 'bareName' }, 'attErr'],
  ['the content of another', 'document', file('copy.pdf', 'plan.pdf'), { same: 'content' }, 'attErr'],
  ['the same picture from the library', 'library', file('2_0.jpeg', 'picture'), {}, 'attErr'],
  ['the same picture from the camera', 'camera', file('2_0.jpeg', 'picture'), {}, undefined],
  ['a large file', 'document', file('large.pdf', mb(5.1)), { eachMb: 5 }, 'maxFileSize'],
  ['a file that is too much', 'document', file('large.pdf', mb(4)), { eachMb: 5, totalMb: 4 }, 'maxFilesSize'],
])('%s: %s %o', (_, source, added, options, expected) => {
  expect(refusal(added, here, source, { from: [source], most: 5, ...options })?.text).toBe(expected);
});

it('adds what it can of several pictures', () => {
  const pictures = [
    file('2_0.jpeg', 'picture'),
    file('2_1.jpeg', 'second'),
    file('2_2.jpeg', 'second'),
    file('2_3.jpeg', 'third'),
  ];
  const { added, problem } = join(pictures, here, 'library', { from: ['library'], most: 5 });
  expect(added.map(({ document }) => document)).toEqual(['second', 'third']);
  expect(problem?.text).toBe('attErr');
});

it('counts the files that the server has already', () => {
  const saved: Attachment = { id: 1, docName: 'old.pdf', docType: 'pdf', size: 3 * 1024 ** 2 };
  const options: AttachmentOptions = { from: ['document'], most: 5, totalMb: 4 };
  expect(refusal(file('new.pdf', mb(2)), [saved], 'document', options)?.text).toBe('maxFilesSize');
  expect(refusal(file('new.pdf', mb(0.5)), [saved], 'document', options)).toBeUndefined();
});

it('weighs what Base64 text stands for', () => expect(megabytes(btoa('x'.repeat(1024 ** 2)))).toBe(1));

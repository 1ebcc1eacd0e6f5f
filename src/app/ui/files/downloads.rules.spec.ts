import type { FileContent } from '@core/records/attachment';
import { fileToSave } from './downloads.rules';

const bytes = new Blob(['x']);

it.each<[FileContent | null, string | undefined]>([
  [{ document: 'eA==', docName: 'Plan', docType: 'xlsx' }, 'Plan.xlsx'],
  [{ document: 'eA==', docName: 'Plan.PDF', docType: 'pdf' }, 'Plan.PDF'],
  [{ document: 'eA==', docName: 'Plan.pdf', docType: 'application/pdf' }, 'Plan.pdf'],
  [{ document: 'eA==', docName: null }, 'Listed.pdf'],
  [{ data: bytes, fileName: 'Review.xlsx' }, 'Review.xlsx'],
  [{ data: bytes, fileName: 'file' }, 'Listed.pdf'],
  [{ data: new Blob([]), fileName: 'Review.xlsx' }, undefined],
  [{ document: null, docName: 'Plan.pdf' }, undefined],
  [null, undefined],
])('%j is kept as %s', (content, name) => {
  expect(fileToSave(content, { docName: 'Listed', docType: 'pdf' })?.name).toBe(name);
});

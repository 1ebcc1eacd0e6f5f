/*
 * Builds a workbook with a single sheet, wholly in memory. The rows become worksheet XML, which is
 * packed with the four parts that make it a workbook into one ZIP archive. Nothing is kept between
 * calls.
 */
import { crc32 } from 'node:zlib';

/**
 * Quotes can stay as they are, because the result is element text and not an attribute. It is a
 * single pass, so the `&` of a new `&lt;` is not escaped again.
 */
const letters = (text: string) => text.replace(/[&<>]/g, letter => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;' })[letter]!);

/** A spreadsheet (xlsx) of one table. */
export function sheet(rows: (string | number)[][]): Buffer {
  // Cells carry no reference, so their order in the row decides their column.
  const cell = (value: string | number) =>
    typeof value === 'number' ? `<c><v>${value}</v></c>` : `<c t="inlineStr"><is><t>${letters(value)}</t></is></c>`;
  const table = rows.map(row => `<row>${row.map(cell).join('')}</row>`).join('');
  const office = 'http://schemas.openxmlformats.org';
  const type = 'application/vnd.openxmlformats-officedocument.spreadsheetml';
  return zip({
    '[Content_Types].xml': `<Types xmlns="${office}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/book.xml" ContentType="${type}.sheet.main+xml"/><Override PartName="/sheet.xml" ContentType="${type}.worksheet+xml"/></Types>`,
    '_rels/.rels': `<Relationships xmlns="${office}/package/2006/relationships"><Relationship Id="r1" Type="${office}/officeDocument/2006/relationships/officeDocument" Target="book.xml"/></Relationships>`,
    'book.xml': `<workbook xmlns="${office}/spreadsheetml/2006/main" xmlns:r="${office}/officeDocument/2006/relationships"><sheets><sheet name="Report" sheetId="1" r:id="r1"/></sheets></workbook>`,
    '_rels/book.xml.rels': `<Relationships xmlns="${office}/package/2006/relationships"><Relationship Id="r1" Type="${office}/officeDocument/2006/relationships/worksheet" Target="sheet.xml"/></Relationships>`,
    'sheet.xml': `<worksheet xmlns="${office}/spreadsheetml/2006/main"><sheetData>${table}</sheetData></worksheet>`,
  });
}

/** Files one behind the other, not compressed. */
function zip(files: Record<string, string>): Buffer {
  const parts: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [path, text] of Object.entries(files)) {
    const [name, data] = [Buffer.from(path), Buffer.from(`<?xml version="1.0" encoding="UTF-8"?>${text}`)];
    // These 26 bytes are the same in a file's local header and in its directory entry, so they are
    // built once. Sizes count bytes, not characters.
    const common = Buffer.alloc(26);
    common.writeUInt16LE(20, 0);
    common.writeUInt16LE(0x21, 8);
    common.writeUInt32LE(crc32(data), 10);
    common.writeUInt32LE(data.length, 14);
    common.writeUInt32LE(data.length, 18);
    common.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    // The entry points to where its local header starts. A first file with a 19-byte name and 500
    // bytes of data takes 4 + 26 + 19 + 500 = 549 bytes, so the second entry holds 549.
    place.writeUInt32LE(offset, 10);
    const local = Buffer.concat([Buffer.from('PK\x03\x04'), common, name, data]);
    parts.push(local);
    directory.push(Buffer.concat([Buffer.from('PK\x01\x02\x14\x00'), common, place, name]));
    offset += local.length;
  }
  const entries = Buffer.concat(directory);
  const end = Buffer.alloc(18);
  end.writeUInt16LE(directory.length, 4);
  end.writeUInt16LE(directory.length, 6);
  end.writeUInt32LE(entries.length, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...parts, entries, Buffer.from('PK\x05\x06'), end]);
}

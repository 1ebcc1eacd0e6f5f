import { embedAddress } from './embed-address';
import { pictureName, splitFiles } from './files.rules';
import { moved, whole, zoomed } from './zoom.rules';

it.each([
  ['https://www.youtube.com/watch?v=a_b-c&t=5', 'a_b-c'],
  ['https://youtu.be/abc?si=1', 'abc'],
  ['https://m.youtube.com/shorts/abc', 'abc'],
  ['https://www.youtube.com/embed/abc', 'abc'],
])('%s can be embedded', (link, id) => {
  expect(embedAddress(link)).toBe(`https://www.youtube.com/embed/${id}`);
});

it.each([
  'http://www.youtube.com/watch?v=abc',
  'https://youtube.com.evil.example/watch?v=abc',
  'https://evil.example/?u=https://www.youtube.com/watch?v=abc',
  'https://www.youtube.com/watch?v=../abc',
  'https://www.youtube.com/redirect?q=abc',
  'javascript:alert(1)',
  'watch?v=abc',
])('%s cannot', link => {
  expect(embedAddress(link)).toBeUndefined();
});

it('files are told from pictures by their ending', () => {
  const pictures = ['/a/pier.JPG?size=2', 'https://files.example/1234', '/b.c/photo', '/image.do?id=4'];
  const files = ['/a/REPORT.PDF', '/plan.xlsx#page.png', '/Report%20%233.pdf?key=1'];
  expect(splitFiles([pictures[0], files[0], pictures[1], ...files.slice(1), ...pictures.slice(2)])).toEqual({
    pictures,
    files,
  });
});

it.each([
  ['/photos/the%20pier.jpg?key=1/2', 'image/jpeg', 'the pier.jpg'],
  ['https://files.example/1234', 'image/png', '1234.png'],
  ['/photos/pier%20%233.jpg', 'image/jpeg', 'pier #3.jpg'],
  ['/photos/..%2F..%2Fetc%2Fpasswd', 'image/jpeg', 'passwd.jpeg'],
  ['data:image/png;base64,aa/bb', 'image/png', 'picture.png'],
])('%s is kept as a file', (address, type, name) => {
  expect(pictureName(address, type)).toBe(name);
});

describe('a picture in a frame of 300 by 600', () => {
  const frame = { x: 0, y: 0, width: 300, height: 600 } as DOMRectReadOnly;

  it('grows around the fingers', () => {
    expect(zoomed(whole, 2, { x: 150, y: 300 }, frame)).toEqual({ scale: 2, x: 0, y: 0 });
    expect(zoomed(whole, 2, { x: 0, y: 600 }, frame)).toEqual({ scale: 2, x: 150, y: -300 });
  });

  it('stops at its edges, and at its usual size', () => {
    expect(moved({ scale: 2, x: 0, y: 0 }, { x: 400, y: -20 }, frame)).toEqual({ scale: 2, x: 150, y: -20 });
    expect(zoomed({ scale: 2, x: 150, y: 100 }, 0.1, { x: 10, y: 10 }, frame)).toEqual(whole);
  });
});

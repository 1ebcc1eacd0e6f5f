import { matchLink } from '../navigation/deep-links.rules';
import { address } from './address';
import { accepted, Failure, serverMessage, unlessDenied } from './failure';
import { ending, safeFileName } from './file-name';
import { path } from './path';

it.each([
  ['/a/:id', { id: 'R&D/1' }, '/a/R%26D%2F1'],
  ['/a', { text: 'a+b é', page: 0, none: undefined }, '/a?text=a%2Bb%20%C3%A9&page=0'],
  ['/a/:id/b', { id: '..' }, '/a/%252E%252E/b'],
  ['/a/:id', { id: 7, isPinned: false }, '/a/7?isPinned=false'],
  ['/a', { page: 1, names: ['A', 'B,C'] }, '/a?page=1&names=A,B%2CC'],
])('encodes each value of %s once', (path, values, expected) => {
  expect(address(path, values)).toBe(expected);
});

it('confirms what is sent to one path in one way', () => {
  path('/goals', 'record');
  path('/goals');
  expect(() => path('/goals', 'answer')).toThrow();
});

it.each([
  [new Failure(400, '{"message":"No more seats"}'), 'No more seats'],
  [new Failure(500, '<html>Bad gateway</html>'), undefined],
  [{ errorMessage: 'Locked', errorStatusCode: 5 }, 'Locked'],
  [{ status: 403, data: '{"message":"Not yours"}' }, 'Not yours'],
  [new TypeError('x is undefined'), undefined],
  [undefined, undefined],
])('finds the words of the server in %o', (failure, message) => {
  expect(serverMessage(failure)).toBe(message);
});

it.each([
  [new Failure(403, '{"message":"Not yours"}'), false],
  [new Failure(404, '<html>Not found</html>'), true],
  [new Failure(429), true],
])('tells by %o that it is not for this user, or fails: %s', (failure, fails) => {
  if (fails) expect(() => unlessDenied(failure)).toThrow();
  else expect(unlessDenied(failure)).toBeUndefined();
});

it('takes only an explicit no for a refusal', () => {
  expect([{ success: true }, { success: 1 }, '{"success":true}', {}, 'OK', []].every(accepted)).toBe(true);
  expect([{ success: false }, { success: 'no' }, '{"success":0}'].some(accepted)).toBe(false);
});

it.each([
  ['attachment; filename="Team report.xlsx"', 'Team report.xlsx'],
  ["attachment; filename*=UTF-8''%C3%9Cbersicht.pdf", 'Übersicht.pdf'],
  ['attachment; filename="\xc3\x9cbersicht \xe6\x88\x90 1%.pdf"', 'Übersicht 成 1%.pdf'],
  ['attachment; filename=Übersicht%E6%88%90.pdf', 'Übersicht成.pdf'],
  [`attachment; filename="_bersicht.pdf"; filename*=UTF-8'de'%C3%9Cbersicht.pdf`, 'Übersicht.pdf'],
  [`${'成'.repeat(100)}.pdf`, `${'成'.repeat(83)}.pdf`],
  ['attachment; filename="../../etc/passwd"', 'passwd'],
  ['C:\\temp\\a.doc', 'a.doc'],
  [undefined, 'file'],
  ['..', 'file'],
])('makes a safe file name of %s', (header, name) => {
  expect(safeFileName(header)).toBe(name);
});

it.each([
  ['Report #3.PDF', 'pdf'],
  ['What now?.docx', 'docx'],
  ['1.2 Plan', ''],
])('%s ends in "%s"', (name, expected) => expect(ending(name)).toBe(expected));

it.each([
  ['/my-jobs', { page: 'JobsPage', args: {} }],
  ['app.talent.phone://ssoRedirect?code=a%20b', { page: 'LoginPage', args: { code: 'a b' } }],
  ['https://host.example/products/12?target=insight', { page: 'HomePage', args: { productId: '12', target: 'insight' } }],
  ['/epms/emailLink/threadLink?threadId=5', { page: 'NewInfoPage', args: { threadId: '5' } }],
  ['/nowhere', undefined],
  ['http://[', undefined],
])('leads the link %s', (link, match) => {
  expect(matchLink(link)).toEqual(match);
});

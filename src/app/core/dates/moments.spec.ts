import type { Locale } from '../config/locales';
import { language } from '../texts/language';
import { formatMoment, inOwnWords } from './moments';

afterEach(() => language.set('en_US'));

it.each<[Locale, string, string]>([
  ['en_US', 'MMM DD YYYY', 'Mar 05 2026'],
  ['ja_JP', 'MMM DD YYYY', '2026年3月5日'],
  ['th_TH', 'MMM YYYY', 'มี.ค. 2026'],
  ['ar_AE', 'DD MMMM YYYY', '\u200f5 مارس 2026'],
  ['ko_KO', 'DD-MM-YYYY', '2026년 3월 5일'],
  ['ar_AE', 'YYYY-MM-DD', '2026-03-05'],
  ['th_TH', 'YYYYMMDD', '20260305'],
])('in %s, %s gives %s', (locale, pattern, text) => {
  language.set(locale);
  expect(formatMoment(new Date(2026, 2, 5), pattern)).toBe(text);
});

it('writes a moment as it is where the phone has been taken meanwhile', () => {
  language.set('ja_JP');
  const evening = Date.UTC(2026, 2, 5, 20);
  const written = (zone: string) => {
    vi.stubEnv('TZ', zone);
    return formatMoment(evening, 'D MMM h:mm A');
  };
  expect(written('Europe/Berlin')).toBe('3月5日 21:00');
  expect(written('Asia/Tokyo')).toBe('3月6日 5:00');
  vi.unstubAllEnvs();
});

it('reads milliseconds also from a text', () => {
  expect(formatMoment(String(+new Date(2026, 2, 5)), 'MMM D, YYYY')).toBe('Mar 5, 2026');
});

it.each<[Locale, string, string]>([
  ['en_US', '05-Mar-2026', '05-Mar-2026'],
  ['ja_JP', '05-Mar-2026', '2026\u2060年\u20603\u2060月\u20605\u2060日'],
  ['ko_KO', '05-03-2026', '2026년\u00a03월\u00a05일'],
  ['ja_JP', '05-HRM-2026', '05-HRM-2026'],
  ['ja_JP', '12-34-5678', '12-34-5678'],
  ['ja_JP', 'Plan 05-Mar-2026', 'Plan 05-Mar-2026'],
])('in %s, the server’s "%s" reads "%s"', (locale, written, text) => {
  language.set(locale);
  expect(inOwnWords(written)).toBe(text);
});

import type * as Tested from './phone-fetch';

const phone = vi.hoisted(() => ({ request: vi.fn(), getPlatform: vi.fn() }));
vi.mock('@capacitor/core', () => ({ Capacitor: phone, CapacitorHttp: phone }));

let phoneFetch: typeof Tested.phoneFetch;
beforeAll(async () => {
  // Another test may have loaded it with the real bridge.
  ({ phoneFetch } = await vi.importActual<typeof Tested>('./phone-fetch'));
});

const sentence = 'The data couldn’t be read because it isn’t in the correct format.';

function answer(platform: string, data: unknown, type = 'application/json', status = 200, length = '9') {
  phone.getPlatform.mockReturnValue(platform);
  phone.request.mockResolvedValue({ status, headers: { 'Content-Type': type, 'Content-Length': length }, url: '', data });
}
const ask = (signal = new AbortController().signal, body?: FormData) =>
  phoneFetch('https://x.test/a', { method: 'POST', headers: {}, signal, body, timeout: 9 });

it.each([
  ['a record', { a: [1] }, { a: [1] }, '{"a":[1]}'],
  ['a number', 5, 5, '5'],
  ['nothing', '', sentence, ''],
  ['null', null, null, 'null'],
  ['a text', 'a \\"b\\" \\u00e9', 'a "b" é', 'a "b" é'],
  ['a record written as a text', '{\\"a\\":1}', '{"a":1}', '{"a":1}'],
])('reads %s as a browser does', async (_, onAndroid, onIPhone, text) => {
  const read = async () => {
    const got = await (await ask()).text();
    return got.startsWith('"') ? JSON.parse(got) : got;
  };
  answer('android', onAndroid);
  expect(await read()).toBe(text);
  answer('ios', onIPhone);
  expect(await read()).toBe(text);
});

it('reads nothing in an empty answer, whatever the language in which an iPhone complains', async () => {
  answer('ios', 'Die Daten konnten nicht gelesen werden.', 'application/json', 200, '0');
  expect(await (await ask()).text()).toBe('');
});

it('takes a long number that Android cannot read for the success that it is', async () => {
  answer('android', '');
  const error = Object.assign(new Error('For input string: "1712345678901"'), { code: 'NumberFormatException' });
  phone.request.mockRejectedValue(error);
  expect(await (await ask()).text()).toBe('1712345678901');
});

it('keeps bytes, and the words of a refusal', async () => {
  const bytes = btoa('\u0000\u00ff');
  answer('android', bytes, 'application/octet-stream');
  expect([...new Uint8Array(await (await ask()).arrayBuffer())]).toEqual([0, 255]);
  answer('android', 'No such sheet', 'text/plain', 404);
  expect(await (await ask()).text()).toBe('No such sheet');
  answer('ios', btoa('No such sheet'), 'text/plain', 404);
  expect(await (await ask()).text()).toBe('No such sheet');
  answer('ios', '', '', 204);
  expect(await (await ask()).text()).toBe('');
});

it('gives up when nobody waits any more', async () => {
  phone.request.mockReturnValue(new Promise(() => undefined));
  await expect(ask(AbortSignal.timeout(5))).rejects.toBeDefined();
});

it('leaves nothing on a signal that lasts: an iPhone would keep every answer with it', async () => {
  answer('ios', 1);
  const { signal } = new AbortController();
  const listen = vi.spyOn(signal, 'addEventListener');
  await ask(signal);
  expect(listen.mock.lastCall).toEqual(['abort', expect.anything(), { signal: expect.objectContaining({ aborted: true }) }]);
});

it('writes a form itself, whatever its files are called', async () => {
  answer('ios', 1);
  const form = new FormData();
  form.append('file', new File(['x'], 'Ziele "März".pdf', { type: 'application/pdf' }));
  form.append('kind', 'goals');
  await ask(undefined, form);
  const { data, headers, dataType } = phone.request.mock.lastCall![0];
  const [, boundary] = /^multipart\/form-data; boundary=(.+)$/.exec(headers['Content-Type'])!;
  const text = new TextDecoder().decode(Uint8Array.from(atob(data), letter => letter.charCodeAt(0)));
  expect(dataType).toBe('file');
  expect(text.replaceAll(boundary, 'B').split('\r\n')).toEqual([
    '--B',
    'Content-Disposition: form-data; name="file"; filename="Ziele %22März%22.pdf"',
    'Content-Type: application/pdf',
    '',
    'x',
    '--B',
    'Content-Disposition: form-data; name="kind"',
    '',
    'goals',
    '--B--',
    '',
  ]);
});

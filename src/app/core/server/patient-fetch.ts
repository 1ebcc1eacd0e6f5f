export interface PatientRequest {
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
  signal?: AbortSignal;
  /** How long there may be silence until the answer begins, in ms. */
  timeout: number;
}

/** `fetch` that waits as long as something arrives: `pause` may lie between two parts of the answer, in ms. */
export async function patientFetch(url: string, { timeout, ...request }: PatientRequest, pause: number): Promise<Response> {
  const silence = new AbortController();
  const giveUpAfter = (time: number) => setTimeout(() => silence.abort(), time);
  let timer = giveUpAfter(timeout);
  const signal = AbortSignal.any([silence.signal, ...(request.signal ? [request.signal] : [])]);
  const wait = () => {
    clearTimeout(timer);
    timer = giveUpAfter(pause);
  };
  const response = await fetch(url, { ...request, signal });
  wait();
  const heard = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(part, answer) {
      wait();
      answer.enqueue(part);
    },
    flush: () => clearTimeout(timer),
  });
  return new Response(response.body?.pipeThrough(heard), response);
}

import { Missing, patiently } from './patiently';

const TIME_OUT_MS = 60_000;

interface Contents {
  json: any;
  blob: Blob;
  arrayBuffer: ArrayBuffer;
}

/** What a file holds. It is asked for again when it got lost, also when it broke off after its head had come. */
export const fetchFile = <Kind extends keyof Contents>(
  address: string,
  kind: Kind,
  tries?: number,
): Promise<Contents[Kind]> =>
  patiently(async () => {
    const answer = await fetch(address, { signal: AbortSignal.timeout(TIME_OUT_MS) });
    if (answer.ok) return answer[kind]() as Promise<Contents[Kind]>;
    const trouble = `${address}: ${answer.status}`;
    throw answer.status === 404 ? new Missing(trouble) : new Error(trouble);
  }, tries);

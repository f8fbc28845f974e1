import { syncClock } from './clock';
import { withoutCache } from './withoutCache';

export interface Reply {
  ok: boolean;
  status: number;
  text: string;
}

interface FetchOptions {
  method: string;
  headers: Record<string, string>;
  body?: FormData | string;
}

async function exchange(address: string, options: FetchOptions, timeoutMs: number): Promise<Reply> {
  const abortController = new AbortController();
  const timer = setTimeout(() => abortController.abort(), timeoutMs);
  const sentAt = Date.now();
  try {
    const response = await fetch(address, { ...withoutCache(options), signal: abortController.signal });
    // Other answers may come from a cache on the way, with an old date.
    if (options.method === 'POST') syncClock(response.headers.get('date'), sentAt);
    return { ok: response.ok, status: response.status, text: await response.text() };
  } finally {
    clearTimeout(timer);
  }
}

/** The GET requests that are running, by address and headers. */
const reads = new Map<string, { reply: Promise<Reply>; since: number }>();

/** Only requests that start within this time share an answer: later ones don't rely on a request that may hang. */
const SHARED_MS = 1000;

/**
 * Sends a request to the server. If several parts of a screen send the same GET request at the same time, they share
 * one. After a write nothing is shared any more, since the data may have changed.
 */
export function transfer(address: string, options: FetchOptions, timeoutMs: number): Promise<Reply> {
  if (options.method !== 'GET') return exchange(address, options, timeoutMs).finally(() => reads.clear());
  const { 'x-trace-id': _, ...headers } = options.headers;
  const key = JSON.stringify([address, headers]);
  const running = reads.get(key);
  if (running && Date.now() - running.since < SHARED_MS) return running.reply;
  const request = {
    since: Date.now(),
    reply: exchange(address, options, timeoutMs).finally(() => {
      if (reads.get(key) === request) reads.delete(key);
    }),
  };
  reads.set(key, request);
  return request.reply;
}

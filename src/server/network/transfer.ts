import { readClock } from './clock';

export interface Reply {
  ok: boolean;
  status: number;
  text: string;
}

interface Sent {
  method: string;
  headers: Record<string, string>;
  body?: FormData | string;
}

async function exchange(address: string, sent: Sent, timeoutMs: number): Promise<Reply> {
  const watch = new AbortController();
  const timer = setTimeout(() => watch.abort(), timeoutMs);
  const sentAt = Date.now();
  try {
    const response = await fetch(address, { ...sent, signal: watch.signal });
    // The other answers may have lain in a cache on their way.
    if (sent.method === 'POST') readClock(response.headers.get('date'), sentAt);
    return { ok: response.ok, status: response.status, text: await response.text() };
  } finally {
    clearTimeout(timer);
  }
}

/** Reads that are under way, by what they ask for. */
const reads = new Map<string, { reply: Promise<Reply>; since: number }>();

/** Whoever asks later doesn't rely on a read that may hang. */
const TOGETHER_MS = 1000;

/**
 * Takes a request to the server. Equal reads that are asked for together, by several parts of a screen, are one. What
 * a write has changed is read anew.
 */
export function transfer(address: string, sent: Sent, timeoutMs: number): Promise<Reply> {
  if (sent.method !== 'GET') return exchange(address, sent, timeoutMs).finally(() => reads.clear());
  const { 'x-trace-id': _, ...headers } = sent.headers;
  const key = JSON.stringify([address, headers]);
  const running = reads.get(key);
  if (running && Date.now() - running.since < TOGETHER_MS) return running.reply;
  const mine = {
    since: Date.now(),
    reply: exchange(address, sent, timeoutMs).finally(() => {
      if (reads.get(key) === mine) reads.delete(key);
    }),
  };
  reads.set(key, mine);
  return mine.reply;
}

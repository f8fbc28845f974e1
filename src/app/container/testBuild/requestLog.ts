import { useSyncExternalStore } from 'react';

export interface LoggedRequest {
  id: number;
  method: string;
  url: string;
  /** Nothing while it runs; 0 when no answer came. */
  status?: number;
  ms?: number;
  sent: string;
  answer?: string;
}

const LIMIT = 200;
const HIDDEN = '•••';

/** What opens an account, by the names of fields, headers and parameters. */
const secret = /token|password|authorization|signature|otp|^code$/i;

function masked(name: string, value: unknown) {
  return secret.test(name) && typeof value === 'string' && value ? HIDDEN : value;
}

/** A text as it may be shown: what opens an account is hidden, in running text too. */
function maskText(text: string) {
  let shown = text;
  try {
    shown = JSON.stringify(JSON.parse(text, masked), null, 2);
  } catch {
    // No JSON: only what looks like a token is hidden.
  }
  return shown.replace(/eyJ[\w-]+\.[\w-]+\.[\w-]*/g, HIDDEN);
}

function maskAddress(address: string) {
  const [path, query] = address.split('?');
  if (!query) return address;
  const pairs = query.split('&').map(pair => {
    const [name = ''] = pair.split('=');
    return secret.test(name) ? `${name}=${HIDDEN}` : pair;
  });
  return maskText(`${path}?${pairs.join('&')}`);
}

let requests: readonly LoggedRequest[] = [];
let isRecording = false;
const listeners = new Set<() => void>();

function change(next: readonly LoggedRequest[]) {
  requests = next.slice(0, LIMIT);
  for (const listener of listeners) listener();
}

const complete = (id: number, more: Partial<LoggedRequest>) =>
  change(requests.map(request => (request.id === id ? { ...request, ...more } : request)));

let wrapped = false;
let lastId = 0;

/** From its first use on, every request of the application passes here. */
function listen() {
  if (wrapped) return;
  wrapped = true;
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    if (!isRecording) return fetch(address, init);
    const id = (lastId += 1);
    const start = Date.now();
    const sent = [JSON.stringify(init?.headers ?? {}), init?.body ?? ''].map(part => maskText(String(part)));
    const entry = {
      id,
      method: init?.method ?? 'GET',
      url: maskAddress(String(address)),
      sent: sent.join('\n'),
    };
    change([entry, ...requests]);
    try {
      const response = await fetch(address, init);
      const answer = response
        .clone()
        .text()
        .then(maskText, () => '');
      void answer.then(text =>
        complete(id, { status: response.status, ms: Date.now() - start, answer: text }),
      );
      return response;
    } catch (error) {
      complete(id, { status: 0, ms: Date.now() - start });
      throw error;
    }
  };
}

export const requestLog = {
  record(on: boolean) {
    listen();
    isRecording = on;
    change(requests);
  },
  clear: () => change([]),
  isRecording: () => isRecording,
  all: () => requests,
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useRequestLog = () => ({
  requests: useSyncExternalStore(subscribe, requestLog.all),
  isRecording: useSyncExternalStore(subscribe, requestLog.isRecording),
});

import { useSyncExternalStore } from 'react';

export interface LoggedRequest {
  id: number;
  method: string;
  url: string;
  /** Undefined while the request is running, and 0 if it got no answer. */
  status?: number;
  durationMs?: number;
  sent: string;
  responseText?: string;
}

const MAX_REQUESTS = 200;
const MASK = '•••';

/** The names of fields, headers and parameters that give access to an account. */
const secretName = /token|password|authorization|signature|otp|^code$/i;

function maskValue(name: string, value: unknown) {
  return secretName.test(name) && typeof value === 'string' && value ? MASK : value;
}

/** Replaces everything that gives access to an account, also outside of JSON. */
function maskText(text: string) {
  let maskedText = text;
  try {
    maskedText = JSON.stringify(JSON.parse(text, maskValue), null, 2);
  } catch {
    // The text isn't JSON, so only tokens are replaced, by their form.
  }
  return maskedText.replace(/eyJ[\w-]+\.[\w-]+\.[\w-]*/g, MASK);
}

function maskAddress(address: string) {
  const [path, query] = address.split('?');
  if (!query) return address;
  const pairs = query.split('&').map(pair => {
    const [name = ''] = pair.split('=');
    return secretName.test(name) ? `${name}=${MASK}` : pair;
  });
  return maskText(`${path}?${pairs.join('&')}`);
}

let requests: readonly LoggedRequest[] = [];
let isRecording = false;
const listeners = new Set<() => void>();

function setRequests(newRequests: readonly LoggedRequest[]) {
  requests = newRequests.slice(0, MAX_REQUESTS);
  for (const listener of listeners) listener();
}

const updateRequest = (id: number, fields: Partial<LoggedRequest>) =>
  setRequests(requests.map(request => (request.id === id ? { ...request, ...fields } : request)));

let isFetchReplaced = false;
let lastId = 0;

/** From the first call on, every request of the app passes through this `fetch`. */
function replaceFetch() {
  if (isFetchReplaced) return;
  isFetchReplaced = true;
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
    setRequests([entry, ...requests]);
    try {
      const response = await fetch(address, init);
      const answer = response
        .clone()
        .text()
        .then(maskText, () => '');
      void answer.then(text =>
        updateRequest(id, { status: response.status, durationMs: Date.now() - start, responseText: text }),
      );
      return response;
    } catch (error) {
      updateRequest(id, { status: 0, durationMs: Date.now() - start });
      throw error;
    }
  };
}

export const requestLog = {
  record(on: boolean) {
    replaceFetch();
    isRecording = on;
    setRequests(requests);
  },
  clear: () => setRequests([]),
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

import { settings } from '@/platform/settings';
import { plainStorage } from '@/platform/storage';

export interface FlagRecord {
  enabled: boolean;
  /** As it stands in the service, mostly a JSON text. */
  value: unknown;
}

const KEPT = 'flags';
const listeners = new Set<() => void>();
let flags: Record<string, FlagRecord> = {};
let latest: AbortController | undefined;

/**
 * A newer request ends the older one, so that the flags of a former user or country never come in late. An answer
 * that is no flag record (the sign-in page of a public network) counts as a failure, not as "no flags".
 */
async function fetchRecord(address: string, options: RequestInit) {
  latest?.abort();
  const request = new AbortController();
  latest = request;
  const limit = setTimeout(() => request.abort(), 15_000);
  try {
    const answer = await fetch(address, { ...options, signal: request.signal });
    const text = await answer.text();
    if (answer.ok && !Array.isArray(JSON.parse(text)?.flags)) throw new Error('The answer holds no flags.');
    return { status: answer.status, headers: answer.headers, text: async () => text };
  } finally {
    clearTimeout(limit);
  }
}

/** Takes the flags of the last run until newer ones have come. Tells whether there are any for this country. */
async function restore(country: string) {
  try {
    const kept = JSON.parse((await plainStorage.get(KEPT)) ?? '{}');
    flags = kept.country === country ? kept.flags : {};
  } catch {
    flags = {};
  }
  return Object.keys(flags).length > 0;
}

/** The service's own client. The first screen doesn't wait for it when the flags of the last run are there. */
async function start(country: string) {
  const [{ default: client }] = await Promise.all([import('flagsmith/isomorphic'), restore(country)]);
  await client.init({
    api: settings.flagsAddress,
    environmentID: settings.flagsKey,
    fetch: fetchRecord,
    defaultFlags: flags as never,
    preventFetch: true,
    // The client would only store its statistics, which we don't use. Without an answer it never starts its ten-second
    // timer.
    AsyncStorage: { getItem: () => new Promise(() => {}) },
    onChange: () => {
      flags = client.getAllFlags();
      listeners.forEach(listener => listener());
    },
  });
  return client;
}

let started: ReturnType<typeof start> | undefined;

export const flagService = {
  restore,

  async fetchFor(identity: string, country: string) {
    started ??= start(country).catch(error => {
      started = undefined;
      throw error;
    });
    const client = await started;
    await client.identify(identity, { country });
    plainStorage.set(KEPT, JSON.stringify({ country, flags })).catch(() => {});
  },

  record: (name: string): FlagRecord | undefined => flags[name],

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

import flagsmith from 'flagsmith/isomorphic';
import { settings } from '@/platform/settings';
import { plainStorage } from '@/platform/storage';

export interface FlagRecord {
  enabled: boolean;
  /** As it stands in the service, mostly a JSON text. */
  value: unknown;
}

const KEPT = 'flags';
const listeners = new Set<() => void>();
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

async function keptFlags(country: string) {
  try {
    const kept = JSON.parse((await plainStorage.get(KEPT)) ?? '{}');
    return kept.country === country ? kept.flags : {};
  } catch {
    return {};
  }
}

async function start(country: string) {
  await flagsmith.init({
    api: settings.flagsAddress,
    environmentID: settings.flagsKey,
    fetch: fetchRecord,
    defaultFlags: await keptFlags(country),
    preventFetch: true,
    // Nothing is counted, so nothing is to be stored: unanswered, the client leaves out its ten-second timer.
    AsyncStorage: { getItem: () => new Promise(() => {}) },
    onChange: () => listeners.forEach(listener => listener()),
  });
}

let started: Promise<void> | undefined;

/** The flag service's own client, with the flags of the last run until newer ones have come. */
export const flagService = {
  async fetchFor(identity: string, country: string) {
    started ??= start(country);
    await started;
    await flagsmith.identify(identity, { country });
    const fetched = JSON.stringify({ country, flags: flagsmith.getAllFlags() });
    plainStorage.set(KEPT, fetched).catch(() => {});
  },

  record: (name: string): FlagRecord | undefined => flagsmith.getAllFlags()?.[name],

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

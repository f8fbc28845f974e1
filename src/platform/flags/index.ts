import { settings } from '@/platform/settings';
import { plainStorage } from '@/platform/storage';

export interface FlagRecord {
  enabled: boolean;
  /** The value from the flag service, usually a JSON text. */
  value: unknown;
}

const STORAGE_KEY = 'flags';
const listeners = new Set<() => void>();
let flags: Record<string, FlagRecord> = {};
let latestRequest: AbortController | undefined;

/**
 * Sends a request to the flag service. A newer request cancels the older one, so that late flags of the previous user
 * or country are ignored. An answer without flags, such as the sign-in page of a public network, counts as a failure.
 */
async function fetchFlags(address: string, options: RequestInit) {
  latestRequest?.abort();
  const controller = new AbortController();
  latestRequest = controller;
  const timeout = setTimeout(() => controller.abort(), 15_000);
  try {
    const response = await fetch(address, { ...options, signal: controller.signal });
    const text = await response.text();
    if (response.ok && !Array.isArray(JSON.parse(text)?.flags)) throw new Error('The answer holds no flags.');
    return { status: response.status, headers: response.headers, text: async () => text };
  } finally {
    clearTimeout(timeout);
  }
}

/** Restores the flags of the last run, until newer ones arrive. Resolves to whether there are any for this country. */
async function restore(country: string) {
  try {
    const stored = JSON.parse((await plainStorage.get(STORAGE_KEY)) ?? '{}');
    flags = stored.country === country ? stored.flags : {};
  } catch {
    flags = {};
  }
  return Object.keys(flags).length > 0;
}

/**
 * Creates the service's client. If the flags of the last run are stored, the first screen doesn't wait for the client.
 */
async function createClient(country: string) {
  const [{ default: client }] = await Promise.all([import('flagsmith/isomorphic'), restore(country)]);
  await client.init({
    api: settings.flagsAddress,
    environmentID: settings.flagsKey,
    fetch: fetchFlags,
    defaultFlags: flags as never,
    preventFetch: true,
    // The client would only store its statistics, which the app doesn't use. It also starts a timer of ten seconds when
    // its storage answers, so this storage never answers.
    AsyncStorage: { getItem: () => new Promise(() => {}) },
    onChange: () => {
      flags = client.getAllFlags();
      listeners.forEach(listener => listener());
    },
  });
  return client;
}

let clientPromise: ReturnType<typeof createClient> | undefined;

export const flagService = {
  restore,

  async fetchFor(identity: string, country: string) {
    clientPromise ??= createClient(country).catch(error => {
      clientPromise = undefined;
      throw error;
    });
    const client = await clientPromise;
    await client.identify(identity, { country });
    plainStorage.set(STORAGE_KEY, JSON.stringify({ country, flags })).catch(() => {});
  },

  record: (name: string): FlagRecord | undefined => flags[name],

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

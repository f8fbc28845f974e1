import type { Settings } from './types';

/** The content of `app.config.ts`, which builds for browsers insert here as a text. Phones don't use this. */
export const manifest = JSON.parse(process.env.APP_MANIFEST!) as { version: string; extra: Settings };

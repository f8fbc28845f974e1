import type { Settings } from './types';

/** For browsers alone: `app.config.ts`, which a build for them puts here as a text. */
export const manifest = JSON.parse(process.env.APP_MANIFEST!) as { version: string; extra: Settings };

import type { ComponentType } from 'react';

type Fields = Record<string, unknown>;

/** Crash and performance reporting. Never pass tokens, request headers or health records to these functions. */
export interface CrashReports {
  /** Call this before anything else runs. `release` is the version with the build number. */
  start: (release: string) => void;
  message: (text: string, extra?: Fields) => void;
  error: (error: unknown, extra?: Fields) => void;
  /** Measures how long changes of the route take in this navigation container. */
  watchNavigation: (container: object) => void;
  /** Wraps the root component, so that reports contain the touches and renderings before an error. */
  wrap: <Props extends object>(root: ComponentType<Props>) => ComponentType<Props>;
}

import type { ComponentType } from 'react';

type Fields = Record<string, unknown>;

/** Crash and performance reporting. What goes here never holds tokens, request headers or a patient's record. */
export interface CrashReports {
  /** To be called before anything else runs. `release` names the version and build. */
  start: (release: string) => void;
  message: (text: string, extra?: Fields) => void;
  error: (error: unknown, extra?: Fields) => void;
  /** Times the changes of route of this navigation container. */
  watchNavigation: (container: object) => void;
  /** The root component, so that what touches and drawings lead to an error is known. */
  wrap: <Props extends object>(root: ComponentType<Props>) => ComponentType<Props>;
}

import type { PropsWithChildren } from 'react';
import { ErrorBoundary } from '@/base/navigation/ErrorBoundary';
import { ErrorComponent } from './ErrorComponent';

/** When drawing fails outside of the screens, the crash screen takes the place of everything. */
export const CrashBoundary = ({ children }: PropsWithChildren) => (
  <ErrorBoundary fallback={ErrorComponent}>{children}</ErrorBoundary>
);

import type { PropsWithChildren } from 'react';
import { ErrorBoundary } from '@/base/navigation/ErrorBoundary';
import { ErrorComponent } from './ErrorComponent';

/** Shows the crash screen instead of the app if something outside of the screens fails to render. */
export const CrashBoundary = ({ children }: PropsWithChildren) => (
  <ErrorBoundary fallback={ErrorComponent}>{children}</ErrorBoundary>
);

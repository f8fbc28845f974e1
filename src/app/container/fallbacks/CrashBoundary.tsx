import type { PropsWithChildren } from 'react';
import { Boundary } from '@/base/navigation/Boundary';
import { ErrorComponent } from './ErrorComponent';

/** When drawing fails outside of the screens, the crash screen takes the place of everything. */
export const CrashBoundary = ({ children }: PropsWithChildren) => (
  <Boundary standIn={ErrorComponent}>{children}</Boundary>
);

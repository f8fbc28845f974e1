import { Component, type PropsWithChildren } from 'react';
import { crashReports } from '@/platform/crashReports';
import { ErrorComponent } from './ErrorComponent';

/** When drawing fails below it, the crash screen takes the place of everything. */
export class CrashBoundary extends Component<PropsWithChildren, { error?: Error }> {
  state: { error?: Error } = {};

  /** `throw undefined` counts as an error too. */
  static getDerivedStateFromError = (error?: Error | null) => ({ error: error ?? new Error() });

  componentDidCatch(error: Error) {
    crashReports.error(error);
  }

  render() {
    const { error } = this.state;
    return error ? <ErrorComponent error={error} /> : this.props.children;
  }
}

import { Component, type PropsWithChildren } from 'react';
import { crashReports } from '@/platform/crashReports';

/** Hides a block that fails while rendering, so that the rest of the page stays visible. */
export class BlockBoundary extends Component<PropsWithChildren, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error) {
    crashReports.error(error);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

import { Component, type PropsWithChildren } from 'react';
import { crashReports } from '@/platform/crashReports';

/** A block that can't be drawn leaves the rest of the page as it is. */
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

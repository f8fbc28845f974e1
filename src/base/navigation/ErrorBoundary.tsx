import { Component, type ComponentType, type PropsWithChildren } from 'react';
import { crashReports } from '@/platform/crashReports';

export interface FallbackProps {
  error: Error;
  /** How often the user has already tried again. */
  retryCount: number;
  onRetry: () => void;
}

interface Props {
  /** Shown if the children can't be rendered. Without a fallback, the next boundary above handles the error. */
  fallback?: ComponentType<FallbackProps>;
  /** When this value changes, the children are rendered again. */
  resetKey?: unknown;
}

interface State {
  resetKey?: unknown;
  error?: Error;
  retryCount: number;
}

/** Catches rendering errors of its children, so that the rest of the app continues. */
export class ErrorBoundary extends Component<PropsWithChildren<Props>, State> {
  state: State = { retryCount: 0 };

  /** The error can be undefined, since `throw undefined` ends up here, too. */
  static getDerivedStateFromError = (error?: Error | null) => ({ error: error ?? new Error() });

  componentDidCatch(error: Error) {
    crashReports.error(error);
  }

  static getDerivedStateFromProps = ({ resetKey }: Props, state: State) =>
    resetKey === state.resetKey ? null : { resetKey, error: undefined, retryCount: 0 };

  onRetry = () => this.setState(({ retryCount }) => ({ error: undefined, retryCount: retryCount + 1 }));

  render() {
    const { error, retryCount } = this.state;
    const { fallback: Fallback, children } = this.props;
    if (!error) return children;
    if (!Fallback) throw error;
    return <Fallback error={error} retryCount={retryCount} onRetry={this.onRetry} />;
  }
}

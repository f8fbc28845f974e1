import { Component, type ComponentType, type PropsWithChildren } from 'react';
import { crashReports } from '@/platform/crashReports';

export interface StandInProps {
  error: Error;
  /** How often somebody has tried again already. */
  tries: number;
  onRetry: () => void;
}

interface Props {
  /** Without one the error goes on to whoever is around it. */
  standIn?: ComponentType<StandInProps>;
  /** What is drawn: something else gets another try. */
  about?: unknown;
}

interface State {
  about?: unknown;
  error?: Error;
  tries: number;
}

/** When something below it can't be drawn, the rest of the application goes on. */
export class Boundary extends Component<PropsWithChildren<Props>, State> {
  state: State = { tries: 0 };

  /** `throw undefined` counts as an error too. */
  static getDerivedStateFromError = (error?: Error | null) => ({ error: error ?? new Error() });

  componentDidCatch(error: Error) {
    crashReports.error(error);
  }

  static getDerivedStateFromProps = ({ about }: Props, state: State) =>
    about === state.about ? null : { about, error: undefined, tries: 0 };

  onRetry = () => this.setState(({ tries }) => ({ error: undefined, tries: tries + 1 }));

  render() {
    const { error, tries } = this.state;
    const { standIn: StandIn, children } = this.props;
    if (!error) return children;
    if (!StandIn) throw error;
    return <StandIn error={error} tries={tries} onRetry={this.onRetry} />;
  }
}

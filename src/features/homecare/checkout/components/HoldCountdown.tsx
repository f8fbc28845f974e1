import { useSecondsUntil } from '@/base/helpers/countdown';
import { TimeLeftBar } from '@/components/status/TimeLeftBar';

interface Props {
  /** The time at which the hold ends. */
  end: number;
  onEnd: () => void;
}

/** How long the chosen times are still held. */
export const HoldCountdown = ({ end, onEnd }: Props) => <TimeLeftBar seconds={useSecondsUntil(end, onEnd)} />;

import type { AnyTheme } from '@/base/theme/pickStyles';
import { PlayerView } from './PlayerView';
import { VideoWindow } from './VideoWindow';

interface Props {
  videoId: string;
  play?: boolean;
  visible?: boolean;
  onClose: () => void;
  /** Given by callers; the player looks the same everywhere. */
  theme?: AnyTheme;
}

/** A video over the whole screen. */
export const YouTubePlayer = ({ videoId, play = false, visible, onClose }: Props) => (
  <VideoWindow visible={visible} onClose={onClose}>
    <PlayerView videoId={videoId} play={play} />
  </VideoWindow>
);

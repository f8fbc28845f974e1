import { PlayerView } from './PlayerView';
import { VideoWindow } from './VideoWindow';

interface Props {
  videoId: string;
  play?: boolean;
  visible?: boolean;
  onClose: () => void;
}

/** A video over the whole screen. */
export const YouTubePlayer = ({ videoId, play = false, visible, onClose }: Props) => (
  <VideoWindow visible={visible} onClose={onClose}>
    <PlayerView videoId={videoId} play={play} />
  </VideoWindow>
);

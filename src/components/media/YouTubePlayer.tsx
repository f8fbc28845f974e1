import { VideoWindow } from './VideoWindow';
import { YouTubePlayerView } from './YouTubePlayerView';

interface Props {
  videoId: string;
  play?: boolean;
  visible?: boolean;
  onClose: () => void;
}

/** Plays a YouTube video over the whole screen. */
export const YouTubePlayer = ({ videoId, play = false, visible, onClose }: Props) => (
  <VideoWindow visible={visible} onClose={onClose}>
    <YouTubePlayerView videoId={videoId} play={play} />
  </VideoWindow>
);

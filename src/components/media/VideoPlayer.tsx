import { VideoFileView } from './VideoFileView';
import { VideoWindow } from './VideoWindow';
import { getYouTubeLink } from './youTube';
import { YouTubePlayerView } from './YouTubePlayerView';

interface Props {
  /** The URL of a video file or of a YouTube video. */
  url: string;
  onClose: () => void;
}

/** Plays a video over the whole screen. It starts by itself. */
export function VideoPlayer({ url, onClose }: Props) {
  const videoId = getYouTubeLink(url);
  return (
    <VideoWindow onClose={onClose}>
      {videoId ? <YouTubePlayerView videoId={videoId} play /> : <VideoFileView url={url} onEnd={onClose} />}
    </VideoWindow>
  );
}

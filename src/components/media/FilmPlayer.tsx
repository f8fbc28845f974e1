import { FilmView } from './FilmView';
import { PlayerView } from './PlayerView';
import { VideoWindow } from './VideoWindow';
import { getYouTubeLink } from './youTube';

interface Props {
  /** Of the film itself, or of its page. */
  url: string;
  onClose: () => void;
}

/** A film over the whole screen. It begins by itself. */
export function FilmPlayer({ url, onClose }: Props) {
  const videoId = getYouTubeLink(url);
  return (
    <VideoWindow onClose={onClose}>
      {videoId ? <PlayerView videoId={videoId} play /> : <FilmView url={url} onEnd={onClose} />}
    </VideoWindow>
  );
}

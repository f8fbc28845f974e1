import type { PlayerViewProps } from './PlayerView';
import { playerAddress } from './youTube';

/** The frame can neither open windows nor lead the page elsewhere. */
export const PlayerView = ({ videoId, play }: PlayerViewProps) => (
  <iframe
    src={playerAddress(videoId, play)}
    title="YouTube"
    sandbox="allow-scripts allow-same-origin allow-presentation"
    allow="autoplay; fullscreen; encrypted-media"
    referrerPolicy="strict-origin-when-cross-origin"
    style={{ border: 0, width: '100%', height: '100%' }}
  />
);

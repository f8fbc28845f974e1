import { playerAddress, type Playback } from './youTube';

/** The frame can neither open windows nor lead the page elsewhere. */
export const PlayerView = (playback: Playback) => (
  <iframe
    src={playerAddress(playback)}
    title="YouTube"
    sandbox="allow-scripts allow-same-origin allow-presentation"
    allow="autoplay; fullscreen; encrypted-media"
    referrerPolicy="strict-origin-when-cross-origin"
    style={{ border: 0, width: '100%', height: '100%' }}
  />
);

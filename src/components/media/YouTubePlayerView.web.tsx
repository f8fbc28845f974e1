import { getPlayerUrl, type Playback } from './youTube';

/** The YouTube player. Its frame can neither open windows nor replace the page of the app. */
export const YouTubePlayerView = (playback: Playback) => (
  <iframe
    src={getPlayerUrl(playback)}
    title="YouTube"
    sandbox="allow-scripts allow-same-origin allow-presentation"
    allow="autoplay; fullscreen; encrypted-media"
    referrerPolicy="strict-origin-when-cross-origin"
    style={{ border: 0, width: '100%', height: '100%' }}
  />
);

/** The page that plays a video inside another one, here the kind that sets no cookies. */
const PLAYER_PAGE = 'https://www.youtube-nocookie.com/embed/';

/** What may stand before the id in a link to a video. */
const MARKERS = /youtu\.be\/|v\/|u\/\w\/|embed\/|watch\?v=|&v=/;

const isVideoId = (text?: string): text is string => /^[\w-]{11}$/.test(text ?? '');

/** The id in a link to a video; nothing in any other link. */
export function getYouTubeLink(link?: string | null) {
  const [, ...afterMarkers] = (link ?? '').split(MARKERS);
  const id = afterMarkers.at(-1)?.split(/[#&?]/)[0];
  return isVideoId(id) ? id : undefined;
}

export interface Playback {
  videoId: string;
  /** Whether it begins by itself. */
  play: boolean;
}

/** The player page with one video, which begins anew at its end. */
export const playerAddress = ({ videoId, play }: Playback) =>
  `${PLAYER_PAGE}${videoId}?autoplay=${play ? 1 : 0}&loop=1&playlist=${videoId}&modestbranding=0&playsinline=1`;

/** Taps on a title or logo lead elsewhere; only this page may open. */
export function isPlayerPage(address: string) {
  const [page = ''] = address.split(/[?#]/);
  return page.startsWith(PLAYER_PAGE) && isVideoId(page.slice(PLAYER_PAGE.length));
}

/** The page that plays a video inside another page, in the version without cookies. */
const PLAYER_PAGE = 'https://www.youtube-nocookie.com/embed/';

/** The possible texts before the id in a link to a video. */
const ID_PREFIXES = /youtu\.be\/|v\/|u\/\w\/|embed\/|watch\?v=|&v=/;

const isVideoId = (text?: string): text is string => /^[\w-]{11}$/.test(text ?? '');

/** The id in a link to a video, or undefined for any other link. */
export function getYouTubeLink(link?: string | null) {
  const [, ...afterPrefixes] = (link ?? '').split(ID_PREFIXES);
  const id = afterPrefixes.at(-1)?.split(/[#&?]/)[0];
  return isVideoId(id) ? id : undefined;
}

export interface Playback {
  videoId: string;
  /** Whether the video starts by itself. */
  play: boolean;
}

/** The address of the player for one video, which starts again at its end. */
export const getPlayerUrl = ({ videoId, play }: Playback) =>
  `${PLAYER_PAGE}${videoId}?autoplay=${play ? 1 : 0}&loop=1&playlist=${videoId}&modestbranding=0&playsinline=1`;

/** Only the player itself may open: a press on a title or a logo would open other pages. */
export function isPlayerPage(address: string) {
  const [page = ''] = address.split(/[?#]/);
  return page.startsWith(PLAYER_PAGE) && isVideoId(page.slice(PLAYER_PAGE.length));
}

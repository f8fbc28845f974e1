import { getYouTubeLink, isPlayerPage, getPlayerUrl } from './youTube';

const id = 'aB3_-xYz901';

it.each([
  ['a watch link with further parameters', `https://www.youtube.com/watch?v=${id}&t=42`, id],
  ['a short link with a query', `https://youtu.be/${id}?si=share`, id],
  ['an embed link', `https://www.youtube.com/embed/${id}`, id],
  [
    'a link with two ids (the last one counts)',
    `https://www.youtube.com/watch?a=1&v=00000000000&v=${id}`,
    id,
  ],
  ['a channel', 'https://www.youtube.com/@pellio', undefined],
  ['an id that is too long', `https://youtu.be/${id}x`, undefined],
  ['eleven characters that aren’t an id', 'https://youtu.be/../../admin', undefined],
  ['no link', null, undefined],
])('finds the video id in %s', (_, link, expected) => expect(getYouTubeLink(link)).toBe(expected));

it.each([
  [getPlayerUrl({ videoId: id, play: true }), true],
  [`https://www.youtube-nocookie.com/watch?v=${id}`, false],
  [`http://www.youtube-nocookie.com/embed/${id}`, false],
  [`https://www.youtube-nocookie.com.evil.example/embed/${id}`, false],
  [`https://evil.example/?https://www.youtube-nocookie.com/embed/${id}`, false],
  [`https://www.youtube-nocookie.com/embed/${id}/../../redirect`, false],
])('the player may open %s: %s', (address, mayOpen) => expect(isPlayerPage(address)).toBe(mayOpen));

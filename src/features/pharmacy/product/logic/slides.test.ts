import { toGalleryIndex, getSlides } from './slides';

const media = (position: number, videoId?: string) => ({
  id: `${position}`,
  mediaType: 'image',
  file: `${position}.png`,
  position,
  videoId,
});
const highlights = [{ attributeLabel: 'Brand', label: 'Pulmera' }];

test.each([
  ['a product without highlights', {}, ['1.png', '2.png', '3.png'], [0, 1, 2]],
  ['a product with highlights', { highlights }, ['1.png', '1.png', '2.png', '3.png'], [0, 0, 1, 2]],
  ['a single picture', { highlights, mediaGalleryEntries: [media(1)] }, ['1.png', '1.png'], [0, 0]],
  ['only the picture of the card', { mediaGalleryEntries: [], small_image: 's.png' }, ['s.png'], [0]],
  ['no picture', { mediaGalleryEntries: [] }, [''], [0]],
])('a press on a picture opens this picture in the gallery: %s', (_, fields, pictures, indices) => {
  const slides = getSlides({
    mediaGalleryEntries: [media(3, 'film'), media(1), media(2)],
    small_image: '',
    ...fields,
  });
  expect(slides.map(({ picture }) => picture)).toEqual(pictures);
  expect(slides.map((__, index) => toGalleryIndex(slides, index))).toEqual(indices);
});

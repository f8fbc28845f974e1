import type { ProductDetails, ProductMedia } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';

export interface Slide {
  picture: string;
  /** Set if the picture is the preview of a YouTube video. */
  videoId?: string;
  /** Repeats the first picture with the product's highlights above it. */
  hasHighlights?: boolean;
}

/** The slides of a product: its pictures and videos, with the slide of the highlights after the first one. */
export function getSlides(product: Partial<ProductDetails>): Slide[] {
  const { highlights, mediaGalleryEntries = [], richMedia = [] } = product;
  const videos = richMedia.filter(({ id }) => !mediaGalleryEntries.some(entry => entry.id === id));
  const media = [...mediaGalleryEntries, ...videos].sort((a, b) => a.position - b.position).map(toSlide);
  // Until the details have been read, there is only the picture of the product's card. An empty URL shows the logo.
  const slides = media.length ? media : [{ picture: smallPicture(product) }];
  const [first, ...others] = slides as [Slide, ...Slide[]];
  return highlights?.length ? [first, { picture: first.picture, hasHighlights: true }, ...others] : slides;
}

const toSlide = ({ file, url, videoId }: ProductMedia): Slide => ({ picture: file || url || '', videoId });

/** The index of a slide in the gallery, which doesn't contain the slide with the highlights. */
export const toGalleryIndex = (slides: readonly Slide[], index: number) =>
  slides.slice(0, index).filter(({ hasHighlights }) => !hasHighlights).length -
  (slides[index]?.hasHighlights ? 1 : 0);

import type { ProductDetails, ProductMedia } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';

export interface Slide {
  picture: string;
  /** Set if the picture is the preview of a YouTube video. */
  videoId?: string;
  /** The first picture again, with the highlights drawn over it. */
  isFacts?: boolean;
}

/** The slides of a product: its pictures and videos, with the highlights after the first. */
export function slidesOf(product: Partial<ProductDetails>): Slide[] {
  const { highlights, mediaGalleryEntries = [], richMedia = [] } = product;
  const films = richMedia.filter(({ id }) => !mediaGalleryEntries.some(entry => entry.id === id));
  const media = [...mediaGalleryEntries, ...films].sort((a, b) => a.position - b.position).map(toSlide);
  // Until the details are read there is only the picture of the product's card. An empty one shows the logo.
  const slides = media.length ? media : [{ picture: smallPicture(product) }];
  const [first, ...others] = slides as [Slide, ...Slide[]];
  return highlights?.length ? [first, { picture: first.picture, isFacts: true }, ...others] : slides;
}

const toSlide = ({ file, url, videoId }: ProductMedia): Slide => ({ picture: file || url || '', videoId });

/** The index in the gallery for a slide. The gallery doesn't have the slide with the highlights. */
export const placeInGallery = (slides: readonly Slide[], index: number) =>
  slides.slice(0, index).filter(({ isFacts }) => !isFacts).length - (slides[index]?.isFacts ? 1 : 0);

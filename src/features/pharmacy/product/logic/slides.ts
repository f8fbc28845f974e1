import type { ProductDetails, ProductMedia } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';

export interface Slide {
  picture: string;
  /** Of a film at YouTube, whose still the picture is. */
  videoId?: string;
  /** The first picture once more, under what is special about the product. */
  isFacts?: boolean;
}

/** Beside each other: the pictures and films of a product, and behind the first one what is special about it. */
export function slidesOf(product: Partial<ProductDetails>): Slide[] {
  const { highlights, mediaGalleryEntries = [], richMedia = [] } = product;
  const films = richMedia.filter(({ id }) => !mediaGalleryEntries.some(entry => entry.id === id));
  const media = [...mediaGalleryEntries, ...films].sort((a, b) => a.position - b.position).map(toSlide);
  // A product whose page is still on its way has the picture that its card had. Without any the logo stands there.
  const slides = media.length ? media : [{ picture: smallPicture(product) }];
  const [first, ...others] = slides as [Slide, ...Slide[]];
  return highlights?.length ? [first, { picture: first.picture, isFacts: true }, ...others] : slides;
}

const toSlide = ({ file, url, videoId }: ProductMedia): Slide => ({ picture: file || url || '', videoId });

/** Where the gallery opens for a slide, which has the same pictures without the repeated one. */
export const placeInGallery = (slides: readonly Slide[], index: number) =>
  slides.slice(0, index).filter(({ isFacts }) => !isFacts).length - (slides[index]?.isFacts ? 1 : 0);

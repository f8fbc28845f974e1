import type { CareviaPackage } from '../data/types';

/** Lists have plain addresses, a package's own page has records. */
const addressOf = (image?: string | { url?: string }) => (typeof image === 'string' ? image : image?.url);

export const picturesOf = ({ images = [] }: CareviaPackage) =>
  images.flatMap(image => addressOf(image) || []);
export const pictureOf = (offer: CareviaPackage) => picturesOf(offer)[0];

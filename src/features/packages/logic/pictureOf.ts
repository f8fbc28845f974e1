import type { CareviaPackage } from '../data/types';

/** In lists an image is a URL, and in the details of a package it is a record. */
const getUrl = (image?: string | { url?: string }) => (typeof image === 'string' ? image : image?.url);

export const picturesOf = ({ images = [] }: CareviaPackage) => images.flatMap(image => getUrl(image) || []);
export const pictureOf = (offer: CareviaPackage) => picturesOf(offer)[0];

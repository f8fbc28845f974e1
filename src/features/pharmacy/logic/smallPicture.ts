import type { PharmacyProduct } from '../data/types';

/** The URL of a product's picture for a card. Each list has it in another field. */
export const smallPicture = ({ customAttribute, small_image, imageUrl }: Partial<PharmacyProduct>) =>
  customAttribute?.find(({ attributeCode }) => attributeCode === 'small_image')?.value ||
  small_image ||
  imageUrl ||
  '';

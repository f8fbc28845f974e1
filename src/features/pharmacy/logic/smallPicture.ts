import type { PharmacyProduct } from '../data/types';

/** The address of a product's picture for a card. Each list has it in another place. */
export const smallPicture = ({ customAttribute, small_image, imageUrl }: Partial<PharmacyProduct>) =>
  customAttribute?.find(({ attributeCode }) => attributeCode === 'small_image')?.value ||
  small_image ||
  imageUrl ||
  '';

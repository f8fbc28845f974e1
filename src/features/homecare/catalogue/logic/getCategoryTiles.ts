import type { HomecareCategory } from '../../data/services';

/** The tiles for the subcategories of a category. A category without subcategories gets a single tile. */
export function getCategoryTiles({ name = '', photos, subCategory = [] }: HomecareCategory = { id: '' }) {
  if (!name) return [];
  if (!subCategory.length) return [{ title: name, picture: photos?.[0]?.url }];
  return subCategory.map(({ subCategory: { attributes } }) => ({
    title: attributes.Name ?? '',
    picture: attributes.Photos?.data?.[0]?.attributes?.url,
  }));
}

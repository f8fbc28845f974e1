import type { OptionalProduct, OptionalProducts } from './product';

// The marketing service gets the categories of all products of an event as lists, one list for each category level.

type Levels = Record<string, unknown[]>;

/** The name of the field for a category level. The top level is 0. */
export const categoryFieldName = (level: number) => (level ? `item_category${level + 1}` : 'item_category');

function addToLevels(levels: Levels, names: readonly unknown[]) {
  names.forEach((name, level) => (levels[categoryFieldName(level)] ??= []).push(name));
  return levels;
}

const MAX_LEVELS = 6;
const pathOf = (product: OptionalProduct) =>
  [product?.categoryPathDetail, product?.categoryPathDetails, product?.category_path_detail].find(
    path => path?.length,
  ) ?? [];

/** The categories on the path to each product. */
export const getCategoriesArray = (products: NonNullable<OptionalProducts>): Levels =>
  products.reduce<Levels>(
    (levels, product) =>
      addToLevels(
        levels,
        pathOf(product)
          .slice(0, MAX_LEVELS)
          .map(entry => entry?.name),
      ),
    {},
  );

/** The categories that form the path to each product, for products without a path of their own. */
export const getCategoriesFromGenericArray = (products: NonNullable<OptionalProducts>): Levels =>
  products.reduce<Levels>((levels, product) => {
    const path = (product?.categoryDetails ?? []).filter(entry => entry?.isCategoryHierarchy === true);
    return addToLevels(
      levels,
      path.map(entry => entry?.categoryName),
    );
  }, {});

/** The categories of one product: those on its path if it has one, else those in its list of categories. */
export const categoriesOf = (product: OptionalProduct): Levels =>
  pathOf(product).length ? getCategoriesArray([product]) : getCategoriesFromGenericArray([product]);

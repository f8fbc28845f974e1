import type { Reported, ReportedList } from './product';

// The marketing service gets the categories of all products of an event as lists, one for each level.

type Levels = Record<string, unknown[]>;

/** The name of a level, the top one being 0. */
export const levelName = (level: number) => (level ? `item_category${level + 1}` : 'item_category');

function gather(levels: Levels, names: readonly unknown[]) {
  names.forEach((name, level) => (levels[levelName(level)] ??= []).push(name));
  return levels;
}

const DEEPEST = 6;
const pathOf = (product: Reported) =>
  [product?.categoryPathDetail, product?.categoryPathDetails, product?.category_path_detail].find(
    path => path?.length,
  ) ?? [];

/** By the path that leads to each product. */
export const getCategoriesArray = (products: NonNullable<ReportedList>): Levels =>
  products.reduce<Levels>(
    (levels, product) =>
      gather(
        levels,
        pathOf(product)
          .slice(0, DEEPEST)
          .map(entry => entry?.name),
      ),
    {},
  );

/** By those of each product's categories that form its path. */
export const getCategoriesFromGenericArray = (products: NonNullable<ReportedList>): Levels =>
  products.reduce<Levels>((levels, product) => {
    const path = (product?.categoryDetails ?? []).filter(entry => entry?.isCategoryHierarchy === true);
    return gather(
      levels,
      path.map(entry => entry?.categoryName),
    );
  }, {});

/** By the path where the product has one, else by its categories. */
export const categoriesOf = (product: Reported): Levels =>
  pathOf(product).length ? getCategoriesArray([product]) : getCategoriesFromGenericArray([product]);

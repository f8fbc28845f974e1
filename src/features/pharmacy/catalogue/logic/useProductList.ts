import { useEffect, useRef, useState } from 'react';
import { useZone } from '@/features/places/shared/useZone';
import { PAGE_SIZE, useReadPages } from '@/server/network/useReadPages';
import type { Product, ProductBucket, ProductFacet, ProductList } from '../../data/types';
import { inPairs } from '../../components/ProductPair';
import { reportExpress, reportFilter, reportPrices, reportResults } from './listReports';
import {
  CATEGORY,
  EXPRESS,
  categoriesToChoose,
  chooseNothing,
  choosePrices,
  countNarrowing,
  facetsIn,
  isSwitchedOn,
  pressProductBucket,
  productQuery,
  turnSwitch,
  withAnswer,
} from './productFacets';
import { readProducts, type ProductListParams } from '../../logic/productSource';

const named = (products: Product[] = []) => products.map(product => ({ ...product, id: product.sku }));
const productsOf = ({ data }: ProductList) => named(data);

const canChoose = ({ dataType, facetBuckets }: ProductFacet) =>
  dataType === 'range' || facetBuckets.length > 0;

/** The products of a category, a brand, a set or a search, and how they are narrowed. */
export function useProductList(params: ProductListParams) {
  const zone = useZone();
  const [facets, setFacets] = useState(() => facetsIn(params.q ?? params.item?.q));
  const pages = useReadPages(
    { q: productQuery(facets), zone },
    (wanted, page) => readProducts(params, { q: wanted.q, ...(zone && { zone }), page, pageSize: PAGE_SIZE }),
    productsOf,
  );

  const answer = pages.data?.answer;
  const [seen, setSeen] = useState(answer);
  if (answer && answer !== seen) {
    setSeen(answer);
    setFacets(withAnswer(answer.facetList?.filter(canChoose), facets));
  }

  const isReported = useRef(false);
  useEffect(() => {
    if (answer) isReported.current = reportResults(params, answer, isReported.current);
  }, [answer]);

  // What is sold out comes last.
  const soldOut = pages.hasMore ? [] : named(answer?.oosData);
  const listed = seen?.categoryPath;
  const isExpress = isSwitchedOn(facets, EXPRESS);
  const tree = facets.find(({ key }) => key === CATEGORY);
  return {
    pages: {
      ...pages,
      data: pages.data && { answer: pages.data.answer, items: inPairs([...pages.data.items, ...soldOut]) },
    },
    answer,
    total: (answer?.totalItems ?? 0) + (answer?.oosData?.length ?? 0),
    /** Its name stays while the list is narrowed. */
    name: seen?.metaData?.name,
    facets,
    press(bucket: ProductBucket, facet: ProductFacet) {
      reportFilter(params, facet, bucket);
      setFacets(pressProductBucket(facets, bucket, facet));
    },
    choosePrices(low: number, high: number) {
      reportPrices(
        params,
        facets.find(({ key }) => key === 'price')!,
        low,
        high,
      );
      setFacets(choosePrices(facets, low, high));
    },
    isExpress,
    turnExpress() {
      reportExpress(params, !isExpress);
      setFacets(turnSwitch(facets, EXPRESS));
    },
    clear: () => setFacets(chooseNothing(facets)),
    categories: tree ? categoriesToChoose(tree, listed) : [],
    chosen: countNarrowing(facets),
  };
}

export type ListOfProducts = ReturnType<typeof useProductList>;

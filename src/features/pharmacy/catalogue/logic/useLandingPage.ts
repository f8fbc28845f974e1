import { useEffect, useState } from 'react';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getLandingPageData } from '../../data/landing';
import { getProductByFilterLanding } from '../../data/products';
import type { PharmacyProduct } from '../../data/types';
import type { SectionWithKind, LandingSectionItem } from './pageSections';

/** Reads a page of the shop. It is read again for another delivery zone, where other products are available. */
export const useLandingPage = (slug: string) =>
  useQuery(
    { slug, zone: useZone() },
    async () => {
      const { data } = await sendRequest(getLandingPageData, { params: { slug } });
      if (!data) throw new Error(`The pharmacy has no page ${slug}`);
      return data;
    },
    'pageOfShop',
  );

interface ProductsOfPage {
  id?: string;
  products: PharmacyProduct[];
}

/** The answers, by the index of their item in the section. */
const emptyAnswers: ReadonlyMap<number, ProductsOfPage> = new Map();

const emptyPage = { page_id: null, page_type: null, referrer_page: null, screen_name: null };

/**
 * The product lists of a section, in the order of their answers, so that later lists don't move the content that the
 * user reads. `pendingCount` is the number of lists that are still loading.
 */
export function useSectionProducts({ items }: SectionWithKind, pageTitle: string) {
  const zone = useZone();
  const visibleItems = (items ?? []).filter(item => item?.visible);
  const requestKey = JSON.stringify([visibleItems, zone]);
  const [state, setState] = useState({ requestKey, answers: emptyAnswers });
  const [returnCount, setReturnCount] = useState(0);
  // Prices and stock may have changed meanwhile.
  useOnReturn(() => setReturnCount(count => count + 1));

  useEffect(() => {
    let isCurrent = true;
    // If a list can't be read, its previous answer stays. Without one, the list is left out.
    const saveAnswer = (index: number, answer?: ProductsOfPage) =>
      isCurrent &&
      setState(current => {
        const previousAnswers = current.requestKey === requestKey ? current.answers : emptyAnswers;
        return {
          requestKey,
          answers: new Map(previousAnswers).set(
            index,
            answer ?? previousAnswers.get(index) ?? { products: [] },
          ),
        };
      });

    async function readList(item: LandingSectionItem, index: number) {
      const params = { pageFrom: 1, pageSize: 10, ...item, ...(zone && { zone }) };
      const { data } = await sendRequest(getProductByFilterLanding, { params });
      const products = data?.productList ?? [];
      saveAnswer(index, { id: data?.metaDetails?.id, products });
      if (!isCurrent || returnCount || !products.length) return;
      const listId = item.categoryId || item.brandId || '';
      void analyticsViewItemList({
        section: pageTitle,
        products,
        listId,
        page: { ...emptyPage, ...AE_CATEGORY },
      });
    }
    visibleItems.forEach((item, index) => void readList(item, index).catch(() => saveAnswer(index)));
    return () => {
      isCurrent = false;
    };
  }, [requestKey, returnCount]);

  const answers = state.requestKey === requestKey ? [...state.answers.values()] : [];
  return {
    lists: answers.filter(({ products }) => products.length),
    pendingCount: visibleItems.length - answers.length,
  };
}

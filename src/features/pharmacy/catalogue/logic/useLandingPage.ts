import { useEffect, useState } from 'react';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getLandingPageData } from '../../data/landing';
import { getProductByFilterLanding } from '../../data/products';
import type { PharmacyProduct } from '../../data/types';
import type { PlacedSection, LandingSectionItem } from './pageSections';

/** A page of the shop. Another address has other things in stock, so the page is read anew for it. */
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

/** The answers by the index of their entry in the section. */
const noAnswers: ReadonlyMap<number, ProductsOfPage> = new Map();

const nowhere = { page_id: null, page_type: null, referrer_page: null, screen_name: null };

/**
 * The lists of products in a section, in the order of their answers, so that later ones don't move what somebody reads.
 * `awaited` is the number of those still being read.
 */
export function useSectionProducts({ items }: PlacedSection, pageTitle: string) {
  const zone = useZone();
  const wanted = (items ?? []).filter(item => item?.visible);
  const about = JSON.stringify([wanted, zone]);
  const [got, setGot] = useState({ about, answers: noAnswers });
  const [returns, setReturns] = useState(0);
  // Prices and stock may have changed meanwhile.
  useOnReturn(() => setReturns(count => count + 1));

  useEffect(() => {
    let isWanted = true;
    // If a list can't be read, its last answer stays, or it is left out.
    const keep = (index: number, answer?: ProductsOfPage) =>
      isWanted &&
      setGot(now => {
        const known = now.about === about ? now.answers : noAnswers;
        return { about, answers: new Map(known).set(index, answer ?? known.get(index) ?? { products: [] }) };
      });

    async function read(item: LandingSectionItem, index: number) {
      const params = { pageFrom: 1, pageSize: 10, ...item, ...(zone && { zone }) };
      const { data } = await sendRequest(getProductByFilterLanding, { params });
      const products = data?.productList ?? [];
      keep(index, { id: data?.metaDetails?.id, products });
      if (!isWanted || returns || !products.length) return;
      const listId = item.categoryId || item.brandId || '';
      void analyticsViewItemList({
        section: pageTitle,
        products,
        listId,
        page: { ...nowhere, ...AE_CATEGORY },
      });
    }
    wanted.forEach((item, index) => void read(item, index).catch(() => keep(index)));
    return () => {
      isWanted = false;
    };
  }, [about, returns]);

  const answers = got.about === about ? [...got.answers.values()] : [];
  return {
    lists: answers.filter(({ products }) => products.length),
    awaited: wanted.length - answers.length,
  };
}

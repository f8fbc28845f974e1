import type { PatientCall, VisitorCall } from '../doors.ts';
import { refuse } from '../refusals.ts';
import { makers } from '../seed/pharmacy/brands.ts';
import { shelves, wareCalled, wares } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { pageOf } from '../services/doctors/doctors.ts';
import { inCollection } from './collections.ts';
import { facetsOf } from './facets.ts';
import { narrow, nearlyCalled, sorted } from './find.ts';
import { keyOf, productItem } from './records.ts';
import { stockOf } from './stock.ts';
import { laterOnlyMessage } from './zones.ts';

/** Medicines, vitamins and what is for a pregnancy. */
const onlyAskedFor = ['/1/', '/2/', '/5/53/531/'];

/**
 * Of these what can be offered to somebody who hasn't looked for it. A medicine isn't for everybody: it may be for another
 * age, or hold the same substance as one that they take.
 */
export const offered = (among: Ware[]) =>
  among.filter(({ shelf }) => !onlyAskedFor.some(key => keyOf(shelf).startsWith(key)));

export const bestSellers = () => offered(inCollection('best-sellers'));

export const onShelf = (id: string) => {
  const shelf = shelves.find(known => known.id === id);
  if (!shelf) throw refuse(404, { en: 'There is no such category.', ar: 'هذه الفئة غير موجودة.' });
  const key = keyOf(shelf);
  return { shelf, here: wares.filter(ware => keyOf(ware.shelf).startsWith(key)) };
};

export const ofMaker = (id: string) => {
  const maker = makers.find(known => known.id === id);
  if (!maker) throw refuse(404, { en: 'There is no such brand.', ar: 'هذه العلامة غير موجودة.' });
  return { maker, here: wares.filter(ware => ware.maker === maker) };
};

export const items = (call: VisitorCall, among: Ware[]) => among.map(ware => productItem(call, ware));

/** What somebody has saved for later. */
export const savedWares = (call: PatientCall) =>
  items(
    call,
    (call.state.wishLists[call.account.id] ?? []).flatMap(sku => wareCalled(sku) ?? []),
  ).map(item => ({
    ...item,
    status: '1',
    qty: call.state.savedCounts[call.account.id]?.[item.sku] ?? 1,
    available_stock: item.availableStock,
  }));

/** A page of products, apart from them those that can't be had, and the filters. */
export function productList(call: VisitorCall, among: Ware[], about: object = {}) {
  const { query, say } = call;
  const found = sorted(narrow(among, call), call);
  const isThere = new Set(found.filter(ware => stockOf(call, ware) > 0));
  const there = found.filter(ware => isThere.has(ware));
  const size = Number(query.pageSize) || 10;
  const list = {
    data: items(call, pageOf(call, there)),
    totalItems: found.length,
    totalPages: Math.ceil(there.length / size),
    oosData: items(
      call,
      found.filter(ware => !isThere.has(ware)),
    ),
    scheduledDeliveryMessage: laterOnlyMessage(call),
    facetList: query.includeFacets === 'false' ? undefined : facetsOf(call, among),
    ...about,
  };
  if (there.length) return list;
  return {
    ...list,
    didYouMeanData: found.length ? [] : nearlyCalled(query.text ?? '', say).map(title => ({ title })),
    recommendationData: {
      id: 'best-sellers',
      type: 'collection',
      title: say({ en: 'Others often buy', ar: 'الأكثر طلبًا' }),
      data: items(call, bestSellers().slice(0, 10)),
    },
  };
}

/** What people buy with these: things from the same part of the shop, the most loved first. */
export function boughtWith(skus: string[]) {
  const bought = wares.filter(({ sku }) => skus.includes(sku));
  const isNear = (ware: Ware) =>
    bought.some(({ shelf }) => shelf !== ware.shelf && shelf.parent === ware.shelf.parent);
  const near = offered(wares).filter(
    ware => isNear(ware) && ware.supply !== 'out' && !ware.needsPrescription && ware.sku.endsWith('1'),
  );
  const love = ({ collections: sets }: Ware) => (sets.includes('best') ? 2 : sets.length ? 1 : 0);
  return near.sort((a, b) => love(b) - love(a)).slice(0, 3);
}

/** For medicines of these shelves, the shelf with devices that measure their effect at home. */
const measured: Record<string, string> = { '111': '712', '112': '712', '141': '711', '142': '713' };

/** Also finds something for medicines, for which `boughtWith` has nothing. */
export function foundWith(skus: string[]) {
  const near = boughtWith(skus);
  if (near.length) return near;
  const shelf = measured[wares.find(({ sku }) => skus.includes(sku))?.shelf.id ?? ''];
  return wares.filter(ware => ware.shelf.id === shelf && ware.supply !== 'out').slice(0, 6);
}

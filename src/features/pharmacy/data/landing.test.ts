/*
 * Checks that four selectors of the landing data return plain defaults while the state holds no
 * answer or an empty one, and the answer's content once it is there.
 */
import { holdState } from '../../../../testing/held';
import { store } from '@/base/store/handle';
import {
  getOfferTypeSelector,
  getPopularCategoriesSelector,
  getTopDealsSelector,
  getrewardixpointsSelector,
} from './landing';

const selectors = [
  getOfferTypeSelector(),
  getTopDealsSelector(),
  getPopularCategoriesSelector(),
  getrewardixpointsSelector(),
];
const productList = [{ sku: '1' }];
/**
 * The keys repeat the `slot` names of the requests, spelling included. The outer `data` belongs to
 * the slot, the inner one to the service's answer.
 */
const answers = {
  getTopDeals: { data: { data: { offerType: 'Deals', productList } } },
  getPopularCategories: { data: { data: productList } },
  getRewaridixpoints: { data: { data: { points: 40 } } },
};

it.each([
  ['before any answer', {}, ['', [], [], '']],
  [
    'after empty answers',
    { getTopDeals: { data: { data: null } }, getRewaridixpoints: { data: {} } },
    ['', [], [], ''],
  ],
  ['after an answer', answers, ['Deals', productList, productList, { points: 40 }]],
])('deals, categories and points %s', (_, epharmacy, expected) => {
  holdState({ epharmacy });
  expect(selectors.map(select => select(store.getState()))).toEqual(expected);
});

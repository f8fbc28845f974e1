import type { RootState } from '@/base/store/state';

const emptyCart = { cartInfo: { count: 0 } };

/** What is in the cart of care at home: a record, where its neighbours are the answers of requests. */
export const hcCartInfoSelector = () => (state: RootState) =>
  (state.homecare?.hcCartInfo as unknown as typeof emptyCart | undefined) ?? emptyCart;

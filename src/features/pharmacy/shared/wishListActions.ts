import { ALERT_TOAST, ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import type { RequestCommand } from '@/server/network/requestRow';
import { velmoBaseInterceptorForAPI } from '@/server/network/sendRequest';
import type { WishListChangeAnswer, WishList } from '../data/wishList';
import { wishListParams } from './savedProducts';

// For pages outside this repository, which pass commands that are bound to the store. Pages here use `setProductSaved`.

type Send<Answer> = (command: RequestCommand<{ params: object }, Answer>) => unknown;
type SetWishList = (saved: { wishListItems: WishList['items'] }) => void;

/** Reads the user's saved products again. After a failure the list stays as it was. */
export async function callwishListServiceApi(
  userId: string | undefined,
  command: Send<Partial<WishList>>,
  setWishList: SetWishList,
) {
  if (!userId) return;
  const query = { userId, wishlist_type: wishListParams.wishlist_type };
  const params = userZoneValueSendToAPIs(query, false, true, true);
  try {
    const { items = [] } = await velmoBaseInterceptorForAPI(command, { params });
    setWishList({ wishListItems: items });
  } catch {
    console.log('IdentityService wishlist Api failed!!!');
  }
}

/** Saves a product and shows the shop's message. Errors aren't shown. */
export async function addToWishList(
  sku: string,
  userId: string,
  addCommand: Send<WishListChangeAnswer>,
  reloadCommand: Send<Partial<WishList>>,
  { customMessageStyle = {}, customTextContainer = {} } = {},
  openDialog: (dialog: object) => unknown,
  setWishList: SetWishList,
) {
  const product = {
    ...wishListParams,
    sku: [sku],
    wishlist_name: 'Shopping List 1',
    is_default: true,
    userId,
  };
  const params = userZoneValueSendToAPIs(product, true, true, true);
  let message;
  try {
    const { status, body } = await velmoBaseInterceptorForAPI(addCommand, { params });
    // A refusal comes as an answer too.
    if (status !== 200) return;
    message = body?.message;
  } catch {
    return;
  }
  const styles = { customMessageStyle, customTextContainer };
  openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_SUCCESS, message, ...styles });
  await callwishListServiceApi(userId, reloadCommand, setWishList);
}

/*
 * Reads and extends a user's wish list through commands that the caller passes in, with the
 * delivery zone added to each request. Results go back through the caller's callbacks, and a
 * successful addition ends with a reload, so the list shown comes from the server.
 */
import type { DialogData } from '@/base/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { sendCommand, type Command } from './sendCommand';
import { userZoneValueSendToAPIs } from './zones';

type SetWishList = (state: { wishListItems: any[] }) => void;

/** Loads the wish list anew. When that fails the list on the screen stays. */
export async function callwishListServiceApi(
  userId: string | null | undefined,
  command: Command,
  setWishList: SetWishList,
) {
  if (!userId) return;
  try {
    // The zone records go out as encoded text here, but as a list when a product is added.
    const param = userZoneValueSendToAPIs({ userId, wishlist_type: 'AE' }, false, true, true);
    const answer = await sendCommand(command, { param });
    // An answer without items empties the list, unlike a failed request.
    setWishList({ wishListItems: answer?.items ?? [] });
  } catch (error) {
    console.log('IdentityService wishlist Api failed!!!', error);
  }
}

/** Adds a product to the default wish list. A failure shows nothing. */
export async function addToWishList(
  sku: string,
  userId: string,
  addCommand: Command,
  reloadCommand: Command,
  toastStyles: { customMessageStyle?: object; customTextContainer?: object } | undefined,
  openDialog: (dialog: DialogData) => unknown,
  setWishList: SetWishList,
) {
  const product = {
    sku: [sku],
    cart_type: 'AE',
    wishlist_type: 'AE',
    wishlist_name: 'Shopping List 1',
    is_default: true,
    userId,
  };
  let answer: any;
  try {
    answer = await sendCommand(addCommand, { params: userZoneValueSendToAPIs(product, true, true, true) });
  } catch {
    // Leaving here skips both the message and the reload.
    return;
  }
  openDialog({
    type: ALERT_TOAST,
    messageType: ALERT_TOAST_SUCCESS,
    message: answer?.body?.message,
    customMessageStyle: toastStyles?.customMessageStyle ?? {},
    customTextContainer: toastStyles?.customTextContainer ?? {},
  });
  // A failed reload is caught inside, so the addition still counts as done.
  await callwishListServiceApi(userId, reloadCommand, setWishList);
}

import { useIsFocused } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { signedInAccount } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { CartQuestion } from '../components/CartQuestion';
import { cancelMergeCart, mergeCart, newMergeCart } from '../data/cart';
import { cartQuantitySelector, localCart } from '../data/localCart';
import { changeAndReadCart } from './cart';

interface Props {
  /** Called after the user has chosen. */
  onChange?: () => void;
}

/** Asks users who had a cart before they filled one as a guest which products to keep. It closes with the answer. */
export function MergeCartPopup({ onChange }: Props) {
  const t = useText();
  const isFocused = useIsFocused();
  const { name } = useSelector(signedInAccount);
  const quantity = useSelector(cartQuantitySelector);

  const { mutateAsync } = useMutation(async (choice: typeof mergeCart) => {
    try {
      successToast(
        await changeAndReadCart(() => sendRequest(choice, { params: userZoneValueSendToAPIs({}) })),
      );
    } catch (error) {
      // The carts are merged already, so this choice doesn't need an answer from the server.
      if (choice === mergeCart) store.dispatch(localCart.setIsJoined(false));
      else errorToast(error);
    }
    onChange?.();
  });
  const answer = (title: string, choice: typeof mergeCart) => ({
    title,
    onPress: () => void mutateAsync(choice),
  });
  return (
    <CartQuestion
      isVisible={isFocused}
      title={`${t('MergeCart.Hey')} ${name || ''}!`}
      description={`${t('MergeCart.SubTxt1')}${quantity}${t('MergeCart.SubTxt2')}`}
      answers={[
        answer(t('MergeCart.MergeCart'), mergeCart),
        answer(t('MergeCart.CreateANewCart'), newMergeCart),
        answer(t('MergeCart.Cancel'), cancelMergeCart),
      ]}
    />
  );
}

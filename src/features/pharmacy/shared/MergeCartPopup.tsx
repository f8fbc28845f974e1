import { useIsFocused } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { cancelMergeCart, mergeCart, newMergeCart } from '../data/cart';
import { cartQuantitySelector, localCart } from '../data/localCart';

/** Asks who had a cart of their own before they filled one as a guest what to keep. It ends with the answer. */
export function MergeCartPopup() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isSeen = useIsFocused();
  const { name } = useSelector(loggedInUserSelector());
  const quantity = useSelector(cartQuantitySelector);

  const { run } = useAct(async (choice: typeof mergeCart) => {
    try {
      successToast(await ask(choice, { params: userZoneValueSendToAPIs({}) }));
    } catch (error) {
      // Everything is in the cart already: whoever wants that needn't wait for the server.
      if (choice === mergeCart) store.dispatch(localCart.setIsJoined(false));
      else failureToast(error);
    }
  });
  return (
    <ConfirmationModal
      isvisible={isSeen}
      title={`${t('MergeCart.Hey')} ${name || ''}!`}
      description={`${t('MergeCart.SubTxt1')}${quantity}${t('MergeCart.SubTxt2')}`}
      leftBtTitle={t('MergeCart.MergeCart')}
      onLeftButtonClcik={() => void run(mergeCart)}
      rightBtTitle={t('MergeCart.CreateANewCart')}
      onRighButtonClick={() => void run(newMergeCart)}
      thirdBtTitle={t('MergeCart.Cancel')}
      onThirdButtonClick={() => void run(cancelMergeCart)}
      customButtomContainerStyle={styles.buttons}
      customLeftButtonStyle={[styles.button, styles.divided]}
      customLeftBtTitleStyle={styles.action}
      customRightButtonStyle={[styles.button, styles.divided]}
      customRightBtTitleStyle={styles.action}
      customThirdButtonStyle={styles.button}
      customThirdBtTitleStyle={styles.plain}
    />
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    buttons: { flexDirection: 'column' },
    button: { flex: 0, borderEndWidth: 0 },
    divided: { borderBottomWidth: 1, borderColor: border.border_default },
    action: { color: text.action },
    plain: { ...typography.subhead_regular, color: text.text_heading },
  });

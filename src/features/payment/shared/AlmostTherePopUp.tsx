/*
 * Fills its parent with a title, a text, a loader and a note while the buyer has to wait. The
 * caller supplies the words, but the store can overrule the text: once a payment claimed by a
 * screen is opened or reported as successful and still unsettled, the buyer reads about the bank
 * instead. The component holds no state and has no way to close itself, so whoever renders it must
 * also remove it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { DotsLoader } from '@/components/loaders/DotsLoader';
import { LiveView } from '@/components/visibility/LiveView';
import { isClaimedByScreen } from '../logic/claimedPayments';

const ids = CartAutomationIds.ORDER_PROCESSING;

interface Props {
  title: string;
  /**
   * Gives way to the text about the bank while isChecking is true.
   */
  text: string;
  note: string;
}

/** Whether the payment page of this checkout has been open, and the result isn't known yet. */
const isChecking = ({ unsettledPayments }: RootState) =>
  Object.values(unsettledPayments).some(
    payment =>
      (payment.state === 'opened' || payment.state === 'successReported') && isClaimedByScreen(payment),
  );

/** Covers a checkout while an order is placed or its payment is checked. Nothing can be pressed meanwhile. */
export function AlmostTherePopUp({ title, text, note }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The selector below is a hook inside the markup. It has to run on every render, so don't move
  // it into a condition or behind an early return.
  return (
    <LiveView style={styles.whole} accessibilityViewIsModal>
      <Text style={styles.title} {...renderAutomationIDs(ids.TITLE)}>
        {title}
      </Text>
      <Text style={styles.text} {...renderAutomationIDs(ids.TEXT)}>
        {useSelector(isChecking) ? t('Payment.atBank') : text}
      </Text>
      <View {...renderAutomationIDs(ids.PICTURE)}>
        <DotsLoader />
      </View>
      <Text style={styles.text} {...renderAutomationIDs(ids.NOTE)}>
        {note}
      </Text>
    </LiveView>
  );
}

/**
 * The absolute fill reaches only to the edges of the parent, so the checkout has to render this
 * inside a view that spans all it should cover.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 16,
      padding: 24,
      backgroundColor: surface.surface_card,
    },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
  });

/*
 * Shows a bottom sheet with a large heart icon and a single translated message. It has no state
 * and sends nothing: its one output is `onClose`, and the parent decides when it is mounted. Sizes
 * and alignment are fixed, while the colours and the typography come from the current theme.
 */
import MessageCircleHeart from 'lucide-react-native/icons/message-circle-heart';
import { StyleSheet } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

/**
 * Created outside the component, so each render passes the same picture object. The colour isn't
 * fixed here; `tintColor` adds it from the theme.
 */
const heart = lineIcon(MessageCircleHeart, { strokeWidth: 1 });

/** Tells the user that the service desk will call about the membership. */
export function VelmoSecureSupprtPopup({ onClose }: { onClose: () => void }) {
  const t = useText();
  const theme = useTokenizedTheme();
  return (
    <BottomModal visible onClose={onClose} displayCloseButton modalCustomStyle={styles.sheet}>
      <Graphic
        source={heart}
        style={[styles.picture, { tintColor: theme.text.action }]}
        {...renderAutomationIDs(ZekoAutomationIds.VELMO_SECURE.LOYALTY_SUPPORT)}
      />
      <OverlayTitle
        style={[theme.typography.subhead_bold, styles.text, { color: theme.text.text_heading }]}
        {...renderAutomationIDs(removeSpace(t('Checkout.paymentDetails')))}
      >
        {t('LoyaltySecure.supportText')}
      </OverlayTitle>
    </BottomModal>
  );
}

/**
 * Spreading `sheetContent` copies the shared sheet style, so centring the content here doesn't
 * affect other sheets.
 */
const styles = StyleSheet.create({
  sheet: { ...sheetContent, alignItems: 'center' },
  picture: { width: 96, height: 96 },
  text: { textAlign: 'center' },
});

import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { CardNumber } from './CardNumber';
import type { SavedCardRecord } from './savedCard';

interface Props {
  /** The key of the payment option above, and the key of the option that charges a saved card. */
  itemKKey: string;
  payViaCards: string;
  cardListData?: readonly SavedCardRecord[] | null;
  selectedCard?: SavedCardRecord | null;
  /** Called when the buyer wants to select another card. */
  setIsCardSelectionVisible: (isVisible: true) => void;
}

/** The saved card that will be charged, with a button to change it. Renders nothing under other payment options. */
export function CheckoutPayOptionCard({ itemKKey, payViaCards, cardListData, selectedCard, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (itemKKey.toLowerCase() !== payViaCards || !cardListData?.length) return null;
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <Text style={styles.label}>{t('CardCheckout.txtSavedCreditCard')}</Text>
        {cardListData.length > 1 && (
          <Press
            itemName={t('CardCheckout.txtSavedCreditCard')}
            onPress={() => rest.setIsCardSelectionVisible(true)}
            pressedOpacity={0.6}
          >
            <Text style={styles.change}>{t('BookAppointment.Change')}</Text>
          </Press>
        )}
      </View>
      <CardNumber card={selectedCard} style={styles.number} />
      {!!selectedCard?.isExpired && (
        <View style={styles.notice}>
          <Graphic source={CommonImages.INFO_RED} style={styles.noticeIcon} />
          <Text style={styles.noticeText}>
            {t('CardCheckout.cardExpired')}
            <Text style={styles.bold}>{t('CardCheckout.expired')}</Text>
          </Text>
        </View>
      )}
    </View>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { gap: 4, marginBottom: 16, padding: 12, borderRadius: 8, backgroundColor: colors.neutral_100 },
    line: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
    label: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
    change: { ...typography.content_bold, color: text.action },
    number: { ...typography.content_semibold, color: text.text_heading },
    notice: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    noticeIcon: { width: 16, height: 16 },
    noticeText: { ...typography.footer_medium, flexShrink: 1, color: text.caution_action },
    bold: typography.footer_bold,
  });

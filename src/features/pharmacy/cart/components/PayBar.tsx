import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { BottomModal } from '@/components/sheets/BottomModal';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** How many things it is for. */
  count: number;
  amount: number;
  currency: string;
  /** How the amount comes about, for who touches it. */
  summary?: ReactNode;
  title: string;
  isDisabled?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** What it comes to, and the one button that leads on. */
export function PayBar({ count, amount, currency, summary, ...button }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.bar}>
      <Press disabled={!summary} onPress={() => setIsOpen(true)} heldOpacity={0.6}>
        <Text style={styles.label}>{t('ShoppingList.products', { count })}</Text>
        <SensitiveView style={styles.amount}>
          <Price amount={amount} currency={currency} size="large" />
          {!!summary && <Graphic source={CommonImages.ARROW_UP_GREY} style={styles.arrow} />}
        </SensitiveView>
      </Press>
      <View style={styles.button}>
        <ThemedSubmitButton
          theme={theme}
          title={button.title}
          disabled={button.isDisabled}
          isBusy={button.isBusy}
          onPress={button.onPress}
        />
      </View>
      {!!summary && (
        <BottomModal
          theme={theme}
          name={t('MyOrderDetails.orderSummary')}
          visible={isOpen}
          onClose={() => setIsOpen(false)}
        >
          <View style={styles.summary}>{summary}</View>
        </BottomModal>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24, rowGap: 8 },
    label: { ...typography.footer_medium, color: text.text_body },
    amount: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    arrow: { width: 16, height: 16 },
    summary: { paddingHorizontal: 16, paddingBottom: 16 },
    button: { flexGrow: 1, minWidth: 160 },
  });

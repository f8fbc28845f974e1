import { StyleSheet, Text, View } from 'react-native';
import { PAYER_TYPE } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { usePayerChoice } from '../logic/usePayerChoice';

const types = [PAYER_TYPE.INSURANCE, PAYER_TYPE.SELF_PAY];

/** Chooses whether the insurance or the patient pays. It is hidden for patients without an insurance card. */
export function PayerChoice({ payer }: { payer: ReturnType<typeof usePayerChoice> }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (!payer.canChoose) return null;
  return (
    <View style={styles.whole}>
      <SegmentControl
        title={t('quickBooking.payer')}
        customTitleStyle={styles.title}
        segments={types.map(({ key, name }) => ({ key, label: t(name) }))}
        isEdit
        value={payer.type.key}
        onPressSegment={(_, key) => payer.choose(types.find(type => type.key === key)!)}
      />
      {payer.isInsured && !!payer.insurer && (
        <SensitiveView>
          <Text style={styles.card}>{payer.insurer}</Text>
        </SensitiveView>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    title: typography.subhead_bold,
    card: { ...typography.content_regular, color: text.text_body },
  });

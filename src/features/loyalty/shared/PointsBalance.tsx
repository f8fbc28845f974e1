import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { useCurrency } from '@/components/money/useCurrency';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { serviceDataReducerSelector } from '@/server/network/commonService';

/** The points that a member of the programme has collected, and what they are worth. Others see nothing of it. */
export function PointsBalance() {
  const t = useText();
  const marketCurrency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  const { availablePoints, amount, currency } = useSelector(serviceDataReducerSelector).secureDetails ?? {};
  if (availablePoints == null) return null;
  return (
    <SensitiveView style={styles.line}>
      <Graphic source={ProfileImages.POINTS} style={styles.icon} />
      <Text style={styles.points}>{t('LoyaltySecure.points', { count: Number(availablePoints) })}</Text>
      {amount != null && (
        <>
          <View style={styles.divider} />
          <Text style={styles.worth}>{getPriceWithCurrency(amount, currency || marketCurrency)}</Text>
        </>
      )}
    </SensitiveView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // As the line with the address above it: legible by day and by night.
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: 6,
      minHeight: 36,
      marginTop: 4,
      paddingHorizontal: 12,
      borderRadius: 18,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 18, height: 18 },
    points: { ...typography.content_semibold, color: text.text_heading },
    divider: { width: 1, height: 16, backgroundColor: border.border_default },
    worth: { ...typography.content_regular, color: text.text_body },
  });

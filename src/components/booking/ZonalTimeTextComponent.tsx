import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { isOnMarketTime } from '@/base/helpers/marketTime';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** Names the time zone of the times shown, if the phone is in another time zone than the market. */
export function ZonalTimeTextComponent() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isSaudi = useSelector(isSaudiMarket);
  if (isOnMarketTime()) return null;
  return (
    <Text style={styles.note}>
      {isSaudi
        ? t('DoctorDetails.saudiArabTime')
        : `${t('DoctorDetails.timeSlotsIn')}${t('DoctorDetails.UAETimeZone')}`}
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ note: { ...typography.footer_medium, color: text.text_body } });

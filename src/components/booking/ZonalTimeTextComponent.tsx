import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { getMarket } from '@/base/constants/markets';
import { isOnMarketTime } from '@/base/helpers/marketTime';
import { currentMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** Names the time zone of the times shown, if the phone is in another time zone than the market. */
export function ZonalTimeTextComponent() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { timesAreIn } = getMarket(useSelector(currentMarket));
  if (isOnMarketTime()) return null;
  return <Text style={styles.note}>{timesAreIn.map(key => t(key)).join('')}</Text>;
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ note: { ...typography.footer_medium, color: text.text_body } });

import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { getListConfig, type ReadingListKind } from '../logic/readingLists';

/** A link to all readings of a kind. */
export function ShowAll({ kind }: { kind: Exclude<ReadingListKind, 'height' | 'weight'> }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { navigate } = useNavigation();
  function open() {
    if (kind === 'pressure') navigate('AllBloodPressureData');
    else if (kind === 'body') navigate('AllBodyMeasurements');
    else navigate('AllGlucoseLevelData', { kind });
  }
  return (
    <Press
      onPress={open}
      pressedOpacity={0.6}
      style={styles.link}
      accessibilityLabel={`${t('HealthProfile.showAll')}: ${t(getListConfig(kind).title)}`}
    >
      <Text style={[typography.subhead_bold, { color: text.action }]}>{t('HealthProfile.showAll')}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});

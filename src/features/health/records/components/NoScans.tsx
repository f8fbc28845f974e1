import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { nothingFoundIcon } from './recordPictures';

/** Explains how to get the report of a scan. */
export function NoScans() {
  const t = useText();
  const { navigate } = useNavigation();
  return (
    <PlaceholderView
      image={nothingFoundIcon}
      title={t('MyRecords.noRadiologyReportTitle')}
      description={t('MyRecords.noRadiologyReportDesc')}
    >
      <View style={styles.ways}>
        <ThemedTransparentButton
          title={t('MyRecords.btCallus')}
          onPress={() => void openDielpad(getCallCentreNumber())}
        />
        <ThemedTransparentButton
          title={t('MyRecords.btContactus')}
          onPress={() => navigate('ContactUs', undefined)}
        />
      </View>
    </PlaceholderView>
  );
}

const styles = StyleSheet.create({ ways: { flexDirection: 'row', justifyContent: 'center', gap: 12 } });

import { StyleSheet, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { neutral } from '@/base/theme/colors';
import type { Picture } from './picture';

// Import the files directly: the bundler doesn't find single flags through the package's list of exports.
const emirates: string = require('../../../node_modules/country-flag-icons/string/3x2/AE.js').default;
const saudiArabia: string = require('../../../node_modules/country-flag-icons/string/3x2/SA.js').default;

const createFlag =
  (xml: string): Picture =>
  ({ size, width = size ?? 48, height = size ?? 38, testID }) => (
    <View style={[styles.box, { width, height }]} testID={testID}>
      <View style={styles.flag}>
        <SvgXml xml={xml} width="100%" height="100%" />
      </View>
    </View>
  );

export const EmiratesFlag = createFlag(emirates);
export const SaudiFlag = createFlag(saudiArabia);

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  // The border makes white stripes visible on a white background.
  flag: {
    width: '100%',
    maxHeight: '100%',
    aspectRatio: 1.5,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: neutral._100,
    borderRadius: 5,
    overflow: 'hidden',
  },
});

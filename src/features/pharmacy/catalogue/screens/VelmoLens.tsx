import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { ShopImages } from '@/base/pictures/shopImages';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { LiveView } from '@/components/visibility/LiveView';
import { BarcodeCamera, hasTorch } from '@/platform/barcodes';
import { BarcodeForm } from '../components/BarcodeForm';
import { useBarcodeSearch } from '../logic/useBarcodeSearch';

/** Opens a product by the barcode on its pack. Without a camera, the user types the code. */
export function VelmoLens({ route: { params } }: ScreenProps<'VelmoLens'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const search = useBarcodeSearch(params?.pellio_category);
  const [isTorchOn, setIsTorchOn] = useState(false);
  const [hasCamera, setHasCamera] = useState(true);

  function continueWithoutCamera() {
    setHasCamera(false);
    search.form.open();
  }
  return (
    <View style={styles.ground}>
      {/* The camera must not continue to scan behind other screens. */}
      {hasCamera && search.isScreenFocused && (
        <BarcodeCamera
          isReading={search.isScanning}
          isTorchOn={isTorchOn}
          onRead={search.onScan}
          onMissing={continueWithoutCamera}
        />
      )}
      <Screen isTransparent scrolls={false}>
        <View style={styles.bar}>
          <Press
            accessibilityLabel={t('Header.close')}
            onPress={goBackOrHome}
            pressedOpacity={0.6}
            style={styles.round}
          >
            <Graphic source={CommonImages.CLOSE} style={styles.icon} />
          </Press>
          <View
            accessible
            accessibilityRole="header"
            accessibilityLabel={t('Search.scanBarcode')}
            style={styles.sign}
          >
            <Graphic source={ShopImages.VELMO_LENS} style={styles.logo} />
          </View>
          {hasTorch && hasCamera ? (
            <Press
              accessibilityRole="switch"
              accessibilityLabel={t('Lens.light')}
              aria-checked={isTorchOn}
              onPress={() => setIsTorchOn(!isTorchOn)}
              pressedOpacity={0.6}
              style={styles.round}
            >
              <Graphic
                source={isTorchOn ? ShopImages.FLASHLIGHT_ON : ShopImages.FLASHLIGHT_OFF}
                style={styles.icon}
              />
            </Press>
          ) : (
            <View style={styles.noLight} />
          )}
        </View>
        <View style={styles.middle}>
          <Text style={[styles.text, styles.hint]}>{t(hasCamera ? 'Lens.hint' : 'Lens.noCamera')}</Text>
          {hasCamera && <View style={styles.frame} />}
          <LiveView style={styles.answer}>
            {search.isNotFound && (
              <View style={styles.unknown}>
                <Text style={styles.strong}>{t('searchBarcode.noProductFound')}</Text>
                <Text style={styles.text}>{t('Lens.tryAgain')}</Text>
              </View>
            )}
          </LiveView>
        </View>
        <Press onPress={search.form.open} pressedOpacity={0.6} style={styles.button}>
          <Text style={styles.strong}>{t('Lens.enter')}</Text>
        </Press>
      </Screen>
      <BarcodeForm search={search} />
    </View>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) => {
  // The text has to be legible on any camera image.
  const plate = hexToRgba(colors.neutral_600, 0.7);
  const textStyle = { textAlign: 'center', color: text.button_action } as const;
  return StyleSheet.create({
    ground: { flex: 1, backgroundColor: colors.neutral_600 },
    bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 16 },
    round: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: plate,
    },
    icon: { width: 22, height: 22, tintColor: text.button_action },
    sign: { padding: 6, borderRadius: 8, backgroundColor: plate },
    logo: { width: 32, height: 32, tintColor: text.button_action },
    // The logo stays in the middle.
    noLight: { width: 44 },
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 16 },
    frame: {
      width: 300,
      maxWidth: '100%',
      height: 180,
      borderWidth: 3,
      borderRadius: 16,
      borderColor: text.button_action,
    },
    answer: { minHeight: 96, alignSelf: 'stretch' },
    unknown: { gap: 4, padding: 16, borderRadius: 8, backgroundColor: plate },
    hint: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 8, backgroundColor: plate },
    text: { ...typography.subhead_regular, ...textStyle },
    strong: { ...typography.subhead_bold, ...textStyle },
    button: {
      minHeight: 48,
      alignSelf: 'center',
      justifyContent: 'center',
      marginBottom: 24,
      paddingHorizontal: 32,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: text.button_action,
      backgroundColor: plate,
    },
  });
};

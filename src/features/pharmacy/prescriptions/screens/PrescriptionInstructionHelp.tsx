/*
 * Shows a sample prescription in a frame and, below it, a list of hints for a good upload. The
 * hints are text keys that are translated while the page renders, and the styles are built from
 * the current theme in the same pass.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { SamplePrescription } from '../components/SamplePrescription';

/**
 * The order here is the order on the page. The keys are also the React keys of the rows, so each
 * may occur only once. `as const` keeps them as literal types instead of plain strings.
 */
const hints = [
  'uploadRX.Dontcrop',
  'uploadRX.Avoidblurredimage',
  'uploadRX.Appointmentdetails',
  'uploadRX.Medicinesprescription',
  'uploadRX.Supportedfiles',
  'uploadRX.Maximumallowed',
] as const;

/** Explains how to take a photo that the pharmacists can read. */
export function PrescriptionInstructionHelp({
  route: { params },
}: ScreenProps<'PrescriptionInstructionHelp'>) {
  const t = useText();
  // `Styles` is declared further down as a constant. That works because it is called while
  // rendering, after the whole module has been evaluated; a call at the top level above its
  // declaration would throw.
  const styles = Styles(useTokenizedTheme());
  const { goBack } = useNavigation();
  return (
    <Screen
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={params?.title || t('uploadRX.PrescriptionUploadInstructions')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
    >
      <View style={styles.frame}>
        <SamplePrescription width={280} height={320} />
      </View>
      {hints.map(hint => (
        <View key={hint} style={styles.hint}>
          <Graphic source={CommonImages.BLACK_DOT} style={styles.dot} />
          <Text style={styles.text}>{t(hint)}</Text>
        </View>
      ))}
    </Screen>
  );
}

/**
 * A function rather than a fixed style sheet, because the colors and the typography come from the
 * theme. `flex: 1` lets a long hint wrap beside its dot instead of running off the row.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 12 },
    frame: {
      alignItems: 'center',
      padding: 16,
      marginBottom: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.page_background,
    },
    hint: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    dot: { width: 6, height: 6 },
    text: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
  });

import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Prescription } from '../logic/usePrescription';

/** The prescription that goes with the cart, page by page. */
export function PrescriptionPages({ prescription }: { prescription: Prescription }) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const [isPicking, setIsPicking] = useState(false);
  const { pages, isBusy } = prescription;
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {t(pages.length ? 'Cart.prescriptionThere' : 'Cart.prescriptionLacking')}
      </Text>
      {pages.length > 0 && (
        <SensitiveView style={styles.pages}>
          {pages.map((page, index) => (
            <View key={page.fileId} style={styles.page}>
              <Graphic source={page.uri} style={styles.picture} />
              <Press
                accessibilityLabel={t('Cart.removePage', { number: index + 1 })}
                disabled={isBusy}
                onPress={() => prescription.remove(page)}
                heldOpacity={0.6}
                style={styles.remove}
              >
                <Text style={styles.link}>{t('MyCart.Remove')}</Text>
              </Press>
            </View>
          ))}
        </SensitiveView>
      )}
      <ThemedSubmitButton
        theme={theme}
        type={theme.submitButtonTypes(theme).secondary_L}
        title={t(pages.length ? 'Cart.addPage' : 'uploadRX.uploadDetails')}
        isBusy={isBusy}
        onPress={() => setIsPicking(true)}
      />
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={prescription.add} />
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { gap: 12, padding: 12, borderRadius: 12, backgroundColor: surface.surface_Rx_required },
    text: { ...typography.content_semibold, color: text.text_heading },
    pages: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    page: { alignItems: 'center' },
    picture: { width: 72, height: 96, borderRadius: 8, backgroundColor: surface.surface_card },
    remove: { minHeight: 44, justifyContent: 'center' },
    link: { ...typography.footer_bold, color: text.action },
  });

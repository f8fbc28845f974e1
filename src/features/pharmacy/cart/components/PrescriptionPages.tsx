import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { FileTile } from '@/features/documents/shared/FileTile';
import { toAttachedFile } from '@/features/documents/shared/readDocument';
import { deviceEvents } from '@/platform/events';
import type { CartItem } from '../../data/pharmacyCart';
import type { Prescription } from '../logic/useCartPrescription';

interface Props {
  prescription: Prescription;
  /** The products that need a prescription and don't have one yet. */
  lacking: readonly CartItem[];
}

/** The pages of the prescription for the cart. */
export function PrescriptionPages({ prescription, lacking }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [isPicking, setIsPicking] = useState(false);
  useEffect(() => deviceEvents.on('uploadPomRxPressed', () => setIsPicking(true)), []);
  const { isBusy } = prescription;
  const files = prescription.pages.map(({ fileId, name = '', kind = '', uri: url }) => ({
    fileId,
    title: name,
    kind,
    url,
  }));
  const open = (selectedIndex: number) =>
    navigate('DocumentView', {
      title: t('uploadRX.prescription'),
      data: files.map(toAttachedFile),
      selectedIndex,
    });
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {!files.length
          ? t('Cart.prescriptionLacking')
          : lacking.length
            ? t('Cart.prescriptionLackingFor', { names: lacking.map(({ name }) => name).join('\n') })
            : t('Cart.prescriptionThere')}
      </Text>
      {files.length > 0 && (
        <View style={styles.pages}>
          {files.map((file, index) => (
            <FileTile
              key={file.fileId}
              file={file}
              index={index}
              onOpen={() => open(index)}
              onDelete={() => prescription.remove(file.fileId)}
            />
          ))}
        </View>
      )}
      <ThemedSubmitButton
        type="secondary_L"
        title={t(files.length ? 'Cart.addPage' : 'uploadRX.uploadDetails')}
        isBusy={isBusy}
        onPress={() => setIsPicking(true)}
      />
      <DocumentPicker
        show={isPicking}
        hide={() => setIsPicking(false)}
        onChoose={prescription.add}
        title={t('uploadRX.imgPikerTitle')}
        message={t('uploadRX.imgPikerDescriptionCart')}
        purpose="pharmacy"
      />
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { gap: 12, padding: 12, borderRadius: 12, backgroundColor: surface.surface_Rx_required },
    text: { ...typography.content_semibold, color: text.text_heading },
    pages: { flexDirection: 'row', flexWrap: 'wrap', margin: -6 },
  });

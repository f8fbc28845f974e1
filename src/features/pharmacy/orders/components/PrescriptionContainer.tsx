import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import { kindOfMime } from '@/features/documents/shared/uploadPayload';
import type { OrderPackage } from '../../data/order';

/** The pages of the prescription for a package. */
export function PrescriptionContainer({ files = [] }: { files?: OrderPackage['prescriptionFiles'] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  if (!files.length) return null;
  const data = files.map(({ type, uri }) => ({
    attachment: { contentType: kindOfMime(type), url: uri },
  }));
  return (
    <View style={styles.container}>
      <Text style={styles.title}>{t('OrderPackage.prescription')}</Text>
      <View style={styles.files}>
        {files.map(({ fileId, name }, selectedIndex) => (
          <Press
            key={fileId}
            accessibilityLabel={name || t('DocumentView.number', { number: selectedIndex + 1 })}
            onPress={() =>
              navigate('DocumentView', { title: t('OrderPackage.prescription'), data, selectedIndex })
            }
            pressedOpacity={0.6}
          >
            <DocumentPicture file={data[selectedIndex]!.attachment} showsFirstPage style={styles.file} />
          </Press>
        ))}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    container: { gap: 8 },
    title: { ...typography.content_semibold, color: text.text_heading },
    files: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    file: { width: 72, height: 72 },
  });

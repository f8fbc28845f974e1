import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import { nothingFound } from './recordPictures';

interface Props {
  addresses: readonly string[];
  title: string;
  /** How often the report was read. Its results can be new in files whose addresses stay the same. */
  times: number;
}

/** The first page of each document of a report. A press opens the whole one, where it can be made larger. */
export function ReportDocuments({ addresses, title, times }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  if (!addresses.length) return <PlaceholderView image={nothingFound} title={t('Lab.noDocument')} />;
  const data = addresses.map(url => ({ attachment: { contentType: 'pdf', url } }));
  return (
    <View style={styles.documents}>
      {data.map(({ attachment }, index) => (
        <Press
          key={attachment.url}
          itemName={data.length > 1 ? t('Lab.document', { number: index + 1 }) : undefined}
          onPress={() => navigate('DocumentView', { title, data, selectedIndex: index })}
          pressedOpacity={0.6}
          style={styles.document}
        >
          <Text style={styles.open}>{t('Lab.wholeDocument')}</Text>
          <DocumentPicture key={times} file={attachment} showsFirstPage style={styles.page} />
        </Press>
      ))}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    documents: { gap: 24, padding: 16 },
    document: { gap: 12 },
    open: { ...typography.content_bold, color: text.action },
    // As high as a sheet of paper.
    page: { width: '100%', aspectRatio: 1 / Math.SQRT2, borderWidth: 1, borderColor: border.border_default },
  });

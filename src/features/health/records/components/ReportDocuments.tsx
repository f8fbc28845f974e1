import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import { nothingFoundIcon } from './recordPictures';

interface Props {
  urls: readonly string[];
  title: string;
  /** How often the report was read. New results can be in files whose URLs stay the same. */
  readCount: number;
}

/** The first page of each document of a report. Pressing it opens the whole document, which can be enlarged. */
export function ReportDocuments({ urls, title, readCount }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  if (!urls.length) return <PlaceholderView image={nothingFoundIcon} title={t('Lab.noDocument')} />;
  const data = urls.map(url => ({ attachment: { contentType: 'pdf', url } }));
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
          <DocumentPicture key={readCount} file={attachment} showsFirstPage style={styles.page} />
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

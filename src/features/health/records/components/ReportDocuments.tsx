import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { DocumentPage } from '@/features/documents/shared/DocumentPage';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { nothingFound } from './recordPictures';

interface Props {
  addresses: readonly string[];
  title: string;
}

/** The documents of a report, below each other. Each also opens on a page of its own, where it can be made larger. */
export function ReportDocuments({ addresses, title }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { height } = useWindowDimensions();
  if (!addresses.length) return <PlaceholderView image={nothingFound} title={t('Lab.noDocument')} />;
  const data = addresses.map(url => ({ attachment: { contentType: 'pdf', url } }));
  return (
    <View style={styles.documents}>
      {data.map(({ attachment }, index) => {
        const name = data.length > 1 ? t('Lab.document', { number: index + 1 }) : title;
        return (
          <View key={attachment.url}>
            <View style={styles.head}>
              <Text style={styles.name}>{name}</Text>
              <Press
                about={name}
                onPress={() => navigate('DocumentView', { title, data, selectedIndex: index })}
                heldOpacity={0.6}
                style={styles.open}
              >
                <Text style={styles.link}>{t('Lab.enlarge')}</Text>
              </Press>
            </View>
            <SensitiveView style={{ height: height * 0.6 }}>
              <DocumentPage file={attachment} name={name} />
            </SensitiveView>
          </View>
        );
      })}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    documents: { gap: 16, padding: 16 },
    head: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: 12,
    },
    name: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    open: { minHeight: 44, justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });

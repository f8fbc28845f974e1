import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { DocumentPage } from '@/features/documents/shared/DocumentPage';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { nothingFound } from './recordPictures';

interface Props {
  addresses: readonly string[];
  title: string;
}

const asFile = (url: string) => ({ contentType: 'pdf', url });

/** The documents of a report: one has all the room, several stand below each other and open on a page of their own. */
export function ReportDocuments({ addresses, title }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const { navigate } = useNavigation();
  const { height } = useWindowDimensions();
  if (!addresses.length) return <PlaceholderView image={nothingFound} title={t('Lab.noDocument')} />;
  if (addresses.length === 1)
    return (
      <SensitiveView style={styles.whole}>
        <DocumentPage file={asFile(addresses[0]!)} name={title} />
      </SensitiveView>
    );
  const data = addresses.map(url => ({ attachment: asFile(url) }));
  return (
    <ScrollView contentContainerStyle={styles.several}>
      {addresses.map((url, index) => (
        <View key={url}>
          <Press
            accessibilityLabel={t('Lab.wholePage', { number: index + 1 })}
            onPress={() => navigate('DocumentView', { title, data, selectedIndex: index })}
            heldOpacity={0.6}
            style={styles.open}
          >
            <Text style={[theme.typography.content_bold, { color: theme.text.action }]}>
              {t('Lab.document', { number: index + 1 })}
            </Text>
          </Press>
          <SensitiveView style={{ height: height * 0.6 }}>
            <DocumentPage file={asFile(url)} name={t('Lab.document', { number: index + 1 })} />
          </SensitiveView>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  several: { gap: 16, padding: 16 },
  open: { minHeight: 44, justifyContent: 'center' },
});

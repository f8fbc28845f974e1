import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { LiveText } from '@/components/visibility/LiveText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { isSafeUrl } from '../logic/documentUrl';
import { DocumentPage } from './DocumentPage';
import { UploadDocumentsIcons } from './pictures';
import type { AttachedFile } from './readDocument';
import { kindOfMime } from './uploadPayload';
import { useDownload } from './useDownload';

const { ICON_LEFT_ARROW, ICON_RIGHT_ARROW, NO_DOCUMENTS } = UploadDocumentsIcons;

interface Props {
  title?: string;
  data?: readonly AttachedFile[];
  selectedIndex?: number;
  /** Deletes the visible document, and returns whether it was deleted. */
  onDelete?: (index: number) => Promise<boolean>;
}

/** Shows one of several documents at a time, as large as the screen. PDF files can be downloaded. */
export function DocumentPager({ title, data = [], selectedIndex = 0, onDelete }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const { goBack } = useNavigation();
  const [position, setPosition] = useState(selectedIndex);
  // The list may have become shorter.
  const lastIndex = data.length - 1;
  const index = Math.max(Math.min(position, lastIndex), 0);
  const name = title || t('DocumentView.number', { number: index + 1 });
  const { contentType, url } = data[index]?.attachment ?? {};
  const download = useDownload();

  async function deleteDocument() {
    // The previous document is shown next.
    if (await onDelete?.(index)) setPosition(Math.max(index - 1, 0));
  }
  const renderArrow = (icon: ImageSource, label: string, targetIndex: number) => (
    <Press
      disabled={targetIndex < 0 || targetIndex > lastIndex}
      onPress={() => setPosition(targetIndex)}
      pressedOpacity={0.6}
      accessibilityLabel={label}
      style={styles.step}
    >
      <Graphic
        source={icon}
        style={[styles.arrow, (targetIndex < 0 || targetIndex > lastIndex) && styles.end]}
      />
    </Press>
  );
  return (
    <Screen
      scrolls={false}
      header={
        <SensitiveView>
          <HeaderWithIcons
            headerTitle={title}
            numberOfLines={1}
            leftImage={CommonImages.CLOSE}
            leftImageOnClick={goBack}
            rightImage1={onDelete && data.length > 0 && UploadDocumentsIcons.ICON_DELETE}
            rightImage1OnClick={() => void deleteDocument()}
            rightImage1Label={t('DocumentUpload.delete', { name })}
            rightImage2={
              kindOfMime(contentType) === 'pdf' && isSafeUrl(url) && UploadDocumentsIcons.ICON_DOWNLOAD
            }
            rightImage2OnClick={() =>
              void download.mutateAsync(url!, `Document-${Math.floor(Date.now() / 1000)}`)
            }
            rightImage2Label={t('DocumentView.download')}
          />
        </SensitiveView>
      }
      footer={
        data.length > 0 && (
          <View style={styles.footer}>
            {renderArrow(ICON_LEFT_ARROW, t('DocumentView.previous'), index - 1)}
            <LiveText style={[theme.typography.subhead_bold, { color: theme.text.text_heading }]}>
              {`${index + 1} / ${data.length}`}
            </LiveText>
            {renderArrow(ICON_RIGHT_ARROW, t('DocumentView.next'), index + 1)}
          </View>
        )
      }
    >
      {data[index] ? (
        <SensitiveView style={styles.whole}>
          <DocumentPage key={data[index].attachment.url} file={data[index].attachment} name={name} />
        </SensitiveView>
      ) : (
        <PlaceholderView image={NO_DOCUMENTS} title={t('DocumentUpload.none')} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  step: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 24, height: 24 },
  end: { opacity: 0.3 },
});

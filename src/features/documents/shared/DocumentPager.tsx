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
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { DocumentPage } from './DocumentPage';
import type { Attached } from './readDocument';
import { UploadDocumentsIcons } from './pictures';
import { LiveText } from '@/components/visibility/LiveText';

const { ICON_LEFT_ARROW, ICON_RIGHT_ARROW, NO_DOCUMENTS } = UploadDocumentsIcons;

interface Props {
  title?: string;
  data?: readonly Attached[];
  selectedIndex?: number;
  /** Takes the one away that is shown, and says whether it is gone. */
  onDelete?: (place: number) => Promise<boolean>;
}

/** Documents one at a time, each as large as the screen. */
export function DocumentPager({ title, data = [], selectedIndex = 0, onDelete }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const { goBack } = useNavigation();
  const [position, setPosition] = useState(selectedIndex);
  // Another list can be shorter.
  const last = data.length - 1;
  const index = Math.max(Math.min(position, last), 0);
  const name = title || t('DocumentView.number', { number: index + 1 });

  async function take() {
    // The one before it follows.
    if (await onDelete?.(index)) setPosition(Math.max(index - 1, 0));
  }
  const step = (icon: ImageSource, label: string, to: number) => (
    <Press
      disabled={to < 0 || to > last}
      onPress={() => setPosition(to)}
      heldOpacity={0.6}
      accessibilityLabel={label}
      style={styles.step}
    >
      <Graphic source={icon} style={[styles.arrow, (to < 0 || to > last) && styles.end]} />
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
            rightImage1OnClick={() => void take()}
            rightImage1Label={t('DocumentUpload.delete', { name })}
          />
        </SensitiveView>
      }
      footer={
        data.length > 0 && (
          <View style={styles.footer}>
            {step(ICON_LEFT_ARROW, t('DocumentView.previous'), index - 1)}
            <LiveText style={[theme.typography.subhead_bold, { color: theme.text.text_heading }]}>
              {`${index + 1} / ${data.length}`}
            </LiveText>
            {step(ICON_RIGHT_ARROW, t('DocumentView.next'), index + 1)}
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

import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Image } from '@/platform/images';
import { isSafeAddress } from '../logic/safeAddress';
import type { Attached } from './readDocument';
import { isDocument } from './uploadPayload';
import { UploadDocumentsIcons } from './pictures';

const { ICON_PDF, ICON_DOC, ICON_IMAGE } = UploadDocumentsIcons;

const PdfPage = lazyComponent(
  async () => (await import('@/platform/documentViews')).PdfView,
  hiddenWhileLoading,
);

interface Props {
  file: Attached['attachment'];
  /**
   * Shows the first page of a PDF file, for which the file is downloaded. Use it where there are few files to tell
   * apart.
   */
  showsFirstPage?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A document made small: a picture shows itself, any other the sign of its kind. */
export function DocumentPicture({ file: { contentType, url }, showsFirstPage, style }: Props) {
  const { surface } = useTokenizedTheme();
  const [isBroken, setIsBroken] = useState(false);
  const isPicture = !isDocument(contentType) && !!url && !isBroken;
  const sign = isDocument(contentType) ? (contentType === 'pdf' ? ICON_PDF : ICON_DOC) : ICON_IMAGE;
  return (
    <SensitiveView style={[styles.box, { backgroundColor: surface.surface_schedule }, style]}>
      {isPicture ? (
        <Image
          source={url}
          contentFit="cover"
          // What patients show their doctors isn't kept on the phone.
          cachePolicy="memory"
          onError={() => setIsBroken(true)}
          style={StyleSheet.absoluteFill}
          accessibilityLabel=""
        />
      ) : (
        <Graphic source={sign} style={styles.sign} />
      )}
      {showsFirstPage && contentType === 'pdf' && isSafeAddress(url) && !isBroken && (
        <View style={StyleSheet.absoluteFill}>
          <PdfPage address={url!} name="" isSmall loading={null} onError={() => setIsBroken(true)} />
        </View>
      )}
    </SensitiveView>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: 8 },
  sign: { width: 32, height: 32 },
});

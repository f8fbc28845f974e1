import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Image } from '@/platform/images';
import { isSafeUrl } from '../logic/documentUrl';
import { UploadDocumentsIcons } from './pictures';
import type { AttachedFile } from './readDocument';
import { isDocument, kindOfMime } from './uploadPayload';

const { ICON_PDF, ICON_DOC, ICON_IMAGE } = UploadDocumentsIcons;

const PdfPage = lazyComponent(
  async () => (await import('@/platform/documentViews')).PdfView,
  hiddenWhileLoading,
);

interface Props {
  file: AttachedFile['attachment'];
  /**
   * Shows the first page of a PDF file, which is downloaded for this. Use it where the user has to distinguish a few
   * files.
   */
  showsFirstPage?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The thumbnail of a document: a picture shows itself, any other file the icon of its type. */
export function DocumentPicture({ file: { contentType, url }, showsFirstPage, style }: Props) {
  const { surface } = useTokenizedTheme();
  const [isBroken, setIsBroken] = useState(false);
  const kind = kindOfMime(contentType);
  const isPicture = !isDocument(kind) && !!url && !isBroken;
  const icon = isDocument(kind) ? (kind === 'pdf' ? ICON_PDF : ICON_DOC) : ICON_IMAGE;
  return (
    <SensitiveView style={[styles.box, { backgroundColor: surface.surface_schedule }, style]}>
      {isPicture ? (
        <Image
          source={url}
          contentFit="cover"
          // Documents for doctors aren't stored on the phone.
          cachePolicy="memory"
          onError={() => setIsBroken(true)}
          style={StyleSheet.absoluteFill}
          accessibilityLabel=""
        />
      ) : (
        <Graphic source={icon} style={styles.sign} />
      )}
      {showsFirstPage && kind === 'pdf' && isSafeUrl(url) && !isBroken && (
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

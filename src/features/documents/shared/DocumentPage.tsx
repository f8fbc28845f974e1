import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { ZoomView } from '@/components/media/ZoomView';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { PageView, PdfView, showsPdf } from '@/platform/documentViews';
import { Image } from '@/platform/images';
import { isSafeUrl, getWordPageUrl } from '../logic/documentUrl';
import { UploadDocumentsIcons } from './pictures';
import type { AttachedFile } from './readDocument';
import { isDocument, kindOfMime } from './uploadPayload';

interface Props {
  file: AttachedFile['attachment'];
  name: string;
}

/** Shows a whole document, as large as its parent. The user can enlarge it. */
export function DocumentPage({ file: { contentType, url = '' }, name }: Props) {
  const t = useText();
  const [isBroken, setIsBroken] = useState(false);
  const kind = kindOfMime(contentType);
  const isPdf = kind === 'pdf';
  const isWord = isDocument(kind) && !isPdf;
  const pageUrl = isWord ? getWordPageUrl(url) : (!isPdf || showsPdf) && url;

  if (isBroken)
    return (
      <PlaceholderView
        image={UploadDocumentsIcons.NOT_SHOWN}
        title={t('DocumentView.notShown')}
        enableButton
        buttonTitle={t('Screen.retry')}
        onPressButton={() => setIsBroken(false)}
      />
    );
  const isSafe = isSafeUrl(url);
  if (!isSafe || !pageUrl)
    return (
      <PlaceholderView
        image={UploadDocumentsIcons.NOT_SHOWN}
        title={t(isSafe ? 'DocumentView.openOutside' : 'DocumentView.notShown')}
        enableButton={isSafe}
        buttonTitle={t('DocumentView.open')}
        onPressButton={() => void openWebAddress(url)}
      />
    );
  if (isWord) return <PageView address={pageUrl} name={name} />;
  const showError = () => setIsBroken(true);
  if (isPdf) return <PdfView address={url} name={name} loading={<LoadingBody />} onError={showError} />;
  return (
    <View style={styles.frame}>
      <ZoomView>
        <View style={styles.doubleSize}>
          <Image
            source={url}
            contentFit="contain"
            cachePolicy="memory"
            onError={showError}
            style={styles.picture}
            accessibilityLabel={name}
          />
        </View>
      </ZoomView>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  // Phones reduce a picture to the size of its view. This one is twice as large as it looks, so that small print stays
  // sharp when the user enlarges it.
  doubleSize: {
    position: 'absolute',
    top: '-50%',
    start: '-50%',
    width: '200%',
    height: '200%',
    transform: [{ scale: 0.5 }],
  },
  picture: { flex: 1 },
});

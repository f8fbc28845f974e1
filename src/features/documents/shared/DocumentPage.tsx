import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { PageView, PdfView, showsPdf } from '@/platform/documentViews';
import { Image } from '@/platform/images';
import type { Attached } from './readDocument';
import { isSafeAddress, wordPage } from '../logic/safeAddress';
import { isDocument } from './uploadPayload';
import { UploadDocumentsIcons } from './pictures';

interface Props {
  file: Attached['attachment'];
  name: string;
}

/** A whole document, in the room that is given to it. */
export function DocumentPage({ file: { contentType, url = '' }, name }: Props) {
  const t = useText();
  const [isBroken, setIsBroken] = useState(false);
  const isWord = isDocument(contentType) && contentType !== 'pdf';
  const isPdf = contentType === 'pdf';
  const page = isWord ? wordPage(url) : (!isPdf || showsPdf) && url;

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
  const isSafe = isSafeAddress(url);
  if (!isSafe || !page)
    return (
      <PlaceholderView
        image={UploadDocumentsIcons.NOT_SHOWN}
        title={t(isSafe ? 'DocumentView.openOutside' : 'DocumentView.notShown')}
        enableButton={isSafe}
        buttonTitle={t('DocumentView.open')}
        onPressButton={() => void openWebAddress(url)}
      />
    );
  if (isWord) return <PageView address={page} name={name} />;
  const giveUp = () => setIsBroken(true);
  if (isPdf) return <PdfView address={url} name={name} loading={<LoadingBody />} onError={giveUp} />;
  return (
    <Image
      source={url}
      contentFit="contain"
      cachePolicy="memory"
      onError={giveUp}
      style={styles.picture}
      accessibilityLabel={name}
    />
  );
}

const styles = StyleSheet.create({ picture: { flex: 1 } });

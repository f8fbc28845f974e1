import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Pdf from 'react-native-pdf';
import { TransitionView } from '@/platform/movement';
import { temporaryFiles } from '../temporaryFiles';
import { WebPage } from '../webPage';
import type { DocumentViewProps, PdfViewProps } from './types';

/** Whether PDF files can be shown on this device. */
export const showsPdf = true;

/** Shows a PDF file. Its copy on the phone is deleted afterwards, which the library itself wouldn't do. */
export function PdfView({ address, name, isSmall, loading, onError }: PdfViewProps) {
  const [file, setFile] = useState<string>();
  const [isRendered, setIsRendered] = useState(false);
  const reportError = useEffectEvent(onError);
  useEffect(() => {
    let isOpen = true;
    const copy = temporaryFiles.fetch(address);
    copy.then(
      uri => isOpen && setFile(uri),
      () => isOpen && reportError(),
    );
    return () => {
      isOpen = false;
      void copy.then(temporaryFiles.drop, () => {});
    };
  }, [address]);
  return (
    // A small preview can't be scrolled, so touches go to the element behind it.
    <View style={styles.whole} pointerEvents={isSmall ? 'none' : undefined}>
      {file && (
        <TransitionView
          properties={['opacity']}
          ms={250}
          style={[styles.whole, { opacity: isRendered ? 1 : 0 }]}
        >
          <Pdf
            source={{ uri: file }}
            singlePage={isSmall}
            scrollEnabled={!isSmall}
            onLoadComplete={() => setIsRendered(true)}
            onError={onError}
            style={styles.whole}
            {...{ accessibilityLabel: name }}
          />
        </TransitionView>
      )}
      {!isRendered && <View style={StyleSheet.absoluteFill}>{loading}</View>}
    </View>
  );
}

/** Shows a document on a web page. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <WebPage source={{ uri: address }} accessibilityLabel={name} style={styles.whole} />
);

const styles = StyleSheet.create({ whole: { flex: 1, alignSelf: 'stretch' } });

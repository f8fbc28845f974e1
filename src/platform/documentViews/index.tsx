import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Pdf from 'react-native-pdf';
import { TransitionView } from '@/platform/movement';
import { temporaryFiles } from '../temporaryFiles';
import { WebPage } from '../webPage';
import type { DocumentViewProps, PdfViewProps } from './types';

/** Whether PDF files can be shown here. */
export const showsPdf = true;

/** The pages of a PDF file. Its copy on the phone goes with them: left to itself the view would keep one. */
export function PdfView({ address, name, isSmall, loading, onError }: PdfViewProps) {
  const [file, setFile] = useState<string>();
  const [isDrawn, setIsDrawn] = useState(false);
  const fail = useEffectEvent(onError);
  useEffect(() => {
    let isOpen = true;
    const copy = temporaryFiles.fetch(address);
    copy.then(
      place => isOpen && setFile(place),
      () => isOpen && fail(),
    );
    return () => {
      isOpen = false;
      void copy.then(temporaryFiles.drop, () => {});
    };
  }, [address]);
  return (
    // Nobody turns the pages of a small picture: a touch is for what it stands on.
    <View style={styles.whole} pointerEvents={isSmall ? 'none' : undefined}>
      {file && (
        <TransitionView of={['opacity']} ms={250} style={[styles.whole, { opacity: isDrawn ? 1 : 0 }]}>
          <Pdf
            source={{ uri: file }}
            singlePage={isSmall}
            scrollEnabled={!isSmall}
            onLoadComplete={() => setIsDrawn(true)}
            onError={onError}
            style={styles.whole}
            {...{ accessibilityLabel: name }}
          />
        </TransitionView>
      )}
      {!isDrawn && <View style={StyleSheet.absoluteFill}>{loading}</View>}
    </View>
  );
}

/** A page that shows a document. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <WebPage source={{ uri: address }} accessibilityLabel={name} style={styles.whole} />
);

const styles = StyleSheet.create({ whole: { flex: 1, alignSelf: 'stretch' } });

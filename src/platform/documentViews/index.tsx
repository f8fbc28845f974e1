import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import { WebView } from 'react-native-webview';
import { Gradual } from '@/platform/movement';
import type { DocumentViewProps } from './types';

/** The pages of a PDF file. What was read isn't kept on the phone. */
export function PdfView({ address, name }: DocumentViewProps) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <Gradual of={['opacity']} ms={250} style={[styles.whole, { opacity: isLoaded ? 1 : 0 }]}>
      <Pdf
        source={{ uri: address, cache: false }}
        trustAllCerts={false}
        onLoadComplete={() => setIsLoaded(true)}
        // The view then says by itself what has failed.
        onError={() => setIsLoaded(true)}
        style={styles.whole}
        {...{ accessibilityLabel: name }}
      />
    </Gradual>
  );
}

/** A page that shows a document. It reaches no files of the phone. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <WebView
    source={{ uri: address }}
    accessibilityLabel={name}
    allowFileAccess={false}
    setSupportMultipleWindows={false}
    style={styles.whole}
  />
);

const styles = StyleSheet.create({ whole: { flex: 1, alignSelf: 'stretch' } });

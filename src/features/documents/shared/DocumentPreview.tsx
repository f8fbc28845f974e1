import { StyleSheet, View } from 'react-native';
import { showsPdf } from '@/platform/documentViews';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { toAttached, type StoredFile } from './readDocument';
import { DocumentPage } from './DocumentPage';
import { DocumentPicture } from './DocumentPicture';

/** A document above the fields that name it: a PDF file can be read there. */
export const DocumentPreview = ({ file }: { file: StoredFile }) => (
  <View style={styles.box}>
    {file.kind === 'pdf' && showsPdf ? (
      <SensitiveView style={styles.whole}>
        <DocumentPage file={toAttached(file).attachment} name={file.title} />
      </SensitiveView>
    ) : (
      <DocumentPicture file={toAttached(file).attachment} style={styles.whole} />
    )}
  </View>
);

const styles = StyleSheet.create({ box: { height: 180 }, whole: { flex: 1 } });

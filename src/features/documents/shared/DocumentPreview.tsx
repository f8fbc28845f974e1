import { StyleSheet, View } from 'react-native';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { showsPdf } from '@/platform/documentViews';
import { DocumentPage } from './DocumentPage';
import { DocumentPicture } from './DocumentPicture';
import { toAttachedFile, type StoredFile } from './readDocument';

/**
 * The preview of a document above its input fields. The user can read a whole PDF file in it, or its first page where
 * the browser can't show more.
 */
export const DocumentPreview = ({ file }: { file: StoredFile }) => (
  <View style={styles.box}>
    {file.kind === 'pdf' && showsPdf ? (
      <SensitiveView style={styles.whole}>
        <DocumentPage file={toAttachedFile(file).attachment} name={file.title} />
      </SensitiveView>
    ) : (
      <DocumentPicture file={toAttachedFile(file).attachment} showsFirstPage style={styles.whole} />
    )}
  </View>
);

const styles = StyleSheet.create({ box: { height: 180 }, whole: { flex: 1 } });

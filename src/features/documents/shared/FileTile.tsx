import { StyleSheet, View } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { DocumentPicture } from './DocumentPicture';
import { toAttachedFile, type StoredFile } from './readDocument';
import { useFileName } from './useFileName';

interface Props {
  file: Pick<StoredFile, 'title' | 'kind' | 'url'>;
  /** The index of the file in its list. */
  index: number;
  onDelete: () => void;
  /** Shows the file in full size. */
  onOpen?: () => void;
}

/** An uploaded file with a delete button. */
export function FileTile({ file, index, onDelete, onOpen }: Props) {
  const t = useText();
  const name = useFileName()(file, index);
  const picture = (
    <DocumentPicture file={toAttachedFile(file).attachment} showsFirstPage style={styles.picture} />
  );
  return (
    <View style={styles.tile}>
      {onOpen ? (
        <Press onPress={onOpen} pressedOpacity={0.6} accessibilityLabel={name} style={styles.picture}>
          {picture}
        </Press>
      ) : (
        picture
      )}
      <Press
        onPress={onDelete}
        pressedOpacity={0.6}
        accessibilityLabel={t('DocumentUpload.delete', { name })}
        style={styles.delete}
      >
        <Graphic source={ProfileImages.IC_DELETE} style={styles.icon} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: '50%', height: 120, padding: 6 },
  picture: { flex: 1 },
  delete: {
    position: 'absolute',
    top: 6,
    end: 6,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 28, height: 28 },
});

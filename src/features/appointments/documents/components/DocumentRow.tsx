/*
 * Shows one stored file as a row: its picture, which opens it, then its title and type, then the
 * two buttons. The row keeps no state and changes nothing itself; each press goes to a callback,
 * and the parent passes a new `file` when something has changed. The title and the type are inside
 * a `SensitiveView` because they can reveal something about a patient's health.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';
import { toAttachedFile, type StoredFile } from '@/features/documents/shared/readDocument';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { getTypeName } from '../logic/documentTypes';

/**
 * The callbacks get no argument, so the parent has to bind them to the file of this row.
 */
interface Props {
  file: StoredFile;
  onOpen: () => void;
  onEdit: () => void;
  onDelete: () => void;
}

/** A file of an appointment, with buttons to edit and to delete it. */
export function DocumentRow({ file, onOpen, onEdit, onDelete }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Fills the placeholder in the labels of all three buttons. A screen reader thus announces the
  // title along with the action, which tells apart the otherwise equal buttons of several rows.
  const name = { name: file.title };
  return (
    <View style={styles.row}>
      <Press onPress={onOpen} pressedOpacity={0.6} accessibilityLabel={t('DocumentUpload.view', name)}>
        <DocumentPicture file={toAttachedFile(file).attachment} style={styles.picture} />
      </Press>
      <SensitiveView style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {file.title}
        </Text>
        <Text style={styles.type}>{getTypeName(t, file.type)}</Text>
      </SensitiveView>
      <Press
        onPress={onEdit}
        pressedOpacity={0.6}
        accessibilityLabel={t('DocumentUpload.rename', name)}
        style={styles.button}
      >
        <Graphic source={UploadDocumentsIcons.ICON_EDIT} style={styles.icon} />
      </Press>
      <Press
        onPress={onDelete}
        pressedOpacity={0.6}
        accessibilityLabel={t('DocumentUpload.delete', name)}
        style={styles.button}
      >
        <Graphic source={UploadDocumentsIcons.ICON_DELETE} style={styles.icon} />
      </Press>
    </View>
  );
}

/**
 * `flex: 1` gives the texts the width that the picture and the buttons leave, so long titles wrap,
 * up to two lines, instead of pushing the buttons out. The buttons measure 44 by 44 around an icon
 * of 20, which leaves 12 on each side as additional area to press.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    picture: { width: 56, height: 56 },
    texts: { flex: 1, gap: 2, paddingHorizontal: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    type: { ...typography.content_regular, color: text.text_body },
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 20, height: 20 },
  });

/*
 * Lists uploaded files, each with a preview, a delete button and fields for its name and type. The
 * hook owns the files, and the screen only keeps what concerns display: which files were checked,
 * whether the picker is open and whether saving has succeeded. Saving runs in a fixed order: mark
 * the files, look for gaps, submit, note the success and only then close.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { NormalButton } from '@/components/buttons/NormalButton';
import { Press } from '@/components/buttons/Press';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { DocumentPreview } from '@/features/documents/shared/DocumentPreview';
import { DiscardConfirmation } from '../components/DiscardConfirmation';
import { NameAndType } from '../components/NameAndType';
import { useCloseSavedScreen } from '../logic/useCloseSavedScreen';
import { useNewDocuments } from '../logic/useNewDocuments';

/** Asks for the name and the type of each uploaded file. */
export function DocumentAdd({ route: { params } }: ScreenProps<'DocumentAdd'>) {
  const { appoitmentDetail, documents, fromList } = params;
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack } = useNavigation();
  // Must be given the appointment, because the screen that may follow this one needs it as a
  // parameter.
  const closeScreen = useCloseSavedScreen(appoitmentDetail);
  const { files, ...actions } = useNewDocuments(appoitmentDetail, documents);
  /** The files that were there when the user last pressed "save". Their missing values are marked. */
  const [checkedIds, setCheckedIds] = useState<string[]>([]);
  const [isPicking, setIsPicking] = useState(false);
  // Fields are registered under the id of their file, so the position to scroll to is found by
  // that id.
  const { scroll, getFieldProps, scrollToField } = useScrollToField<string>();
  // A ref changes at once, whereas state would only change with the next render.
  // `DiscardConfirmation` gets a function that reads it, and so sees the current value while the
  // screen is closing.
  const isSaved = useRef(false);

  async function save() {
    // Comes before the check, so that the marks appear even though saving stops there. A file that
    // is added later isn't in this list, and its empty fields stay unmarked until the next
    // attempt.
    setCheckedIds(files.map(({ id }) => id));
    // Finds the first gap in list order. If the second and third of three files have no type, all
    // three count as checked and the screen scrolls to the second.
    const incomplete = files.find(({ title, type }) => !title || !type);
    if (incomplete) return scrollToField(incomplete.id);
    // The hook has already shown the error, so the screen just stays open.
    if (!(await actions.submit())) return;
    // Has to be set before closing: otherwise the files would still count as unsaved when the
    // screen goes away.
    isSaved.current = true;
    // When opened from the list, the screen simply closes. Otherwise `UploadDocuments` takes its
    // place, provided that this screen is still in front.
    closeScreen(fromList ? undefined : 'UploadDocuments');
  }

  // Each file's id serves as the key, the scroll target and the argument of its actions, so it
  // must be unique in the list.
  return (
    <Screen
      scrollViewRef={scroll}
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={t('DocumentUpload.details')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={<SubmitButton titleText={t('WaitingRoom.Save')} onPressSubmit={save} />}
    >
      {files.map(file => (
        <View key={file.id} style={styles.document}>
          <View>
            <DocumentPreview file={file} />
            <Press
              onPress={() => void actions.remove(file.id)}
              pressedOpacity={0.6}
              accessibilityLabel={t('DocumentUpload.delete', { name: file.title })}
              style={styles.delete}
            >
              <Graphic source={ProfileImages.IC_DELETE} style={styles.icon} />
            </Press>
          </View>
          <View style={styles.document} {...getFieldProps(file.id)}>
            <NameAndType
              value={file}
              onChange={changed => actions.change(file.id, changed)}
              isChecked={checkedIds.includes(file.id)}
            />
          </View>
        </View>
      ))}
      <NormalButton
        title={t('DocumentUpload.addMore')}
        onPress={() => setIsPicking(true)}
        disableBackgroundColor
        containerStyle={styles.wide}
        titleStyle={[typography.subhead_bold, { color: text.text_highlight_primary }]}
      />
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={actions.add} />
      <DiscardConfirmation
        hasUnsavedFiles={files.length > 0}
        isSaved={() => isSaved.current}
        discard={actions.discard}
      />
    </Screen>
  );
}

/**
 * The delete button lies over the corner of the preview. Its touch area of 44 leaves 8 on each
 * side of the icon of 28, and `end` moves it to the left corner in right-to-left layouts.
 */
const styles = StyleSheet.create({
  content: { gap: 24 },
  document: { gap: 16 },
  delete: {
    position: 'absolute',
    top: 4,
    end: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 28, height: 28 },
  wide: { width: '100%', minHeight: 52, marginBottom: 0 },
});

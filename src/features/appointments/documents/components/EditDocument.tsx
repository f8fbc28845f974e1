/*
 * Shows a sheet with a preview of the file and the fields for its name and type. Changes are
 * collected in a draft and reach the parent only through `onSave`, once both values are filled in.
 * Otherwise the sheet stays open and the fields mark what is missing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { DocumentPreview } from '@/features/documents/shared/DocumentPreview';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { NameAndType } from './NameAndType';

/**
 * Saving doesn't call `onClose`, so the parent has to remove the sheet in `onSave` too.
 */
interface Props {
  file: StoredFile;
  onClose: () => void;
  onSave: (changed: StoredFile) => void;
}

/** Changes the name and the type of a document. */
export function EditDocument({ file, onClose, onSave }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // The draft starts as the whole file, and each change is merged into it. `onSave` therefore gets
  // a complete `StoredFile`, not just the two edited values.
  const [value, setValue] = useRestorableState('changed', file);
  // Set by the first attempt to save with a missing value, so that users see no errors before
  // that. It is never reset: afterwards an error comes and goes with the value of its field.
  const [isChecked, setIsChecked] = useState(false);
  return (
    <BottomModal visible onClose={onClose} displayCloseButton isKeyboardAvoidingShown>
      <View style={styles.sheet}>
        <OverlayTitle style={[typography.title_bold, { color: text.text_heading }]}>
          {t('DocumentUpload.change')}
        </OverlayTitle>
        <DocumentPreview file={file} />
        <NameAndType
          value={value}
          onChange={changed => setValue({ ...value, ...changed })}
          isChecked={isChecked}
        />
        <SubmitButton
          titleText={t('WaitingRoom.Save')}
          onPressSubmit={() => (value.title && value.type ? onSave(value) : setIsChecked(true))}
        />
      </View>
    </BottomModal>
  );
}

const styles = StyleSheet.create({ sheet: sheetContent });

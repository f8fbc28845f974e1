/*
 * Shows a sheet with a number field for each field of a vital, a date and, for some vitals, a
 * time. What is typed, the checks and the saving live in `useEntry`; the sheet only displays that
 * state and passes events to it. Saving can take two steps: the submit button saves with `false`,
 * and if a doubt comes up, the user can confirm the numbers as typed, which saves with `true`. The
 * submit button passes the result of saving on to `scrollToField`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { DateField } from '@/features/person/shared/DateField';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AsTyped } from '../../components/AsTyped';
import type { Reading } from '../../data/readings';
import { useEntry } from '../logic/useEntry';
import type { Vital } from '../logic/vital';
import { TimeField } from './TimeField';

interface Props {
  /**
   * Determines the fields, their unit, and whether a time can be chosen.
   */
  vital: Vital;
  title: string;
  /** When it is to be taken. */
  hint?: string;
  /** The name of its only field, if that has one of its own. */
  label?: string;
  /** What is said of a dangerous one when it is saved. */
  warningAbout: (reading: Reading) => string | undefined;
  /** Called when the reading is saved, or somebody closes the sheet. */
  onClose: () => void;
}

/** Enters a new reading. `onClose` has to remove the sheet, so that the next one begins empty. */
export function EntrySheet({ vital, title, hint, label, warningAbout, onClose }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // Saving and closing end in the same callback, so the caller can't tell them apart by it.
  const entry = useEntry(vital, { onSaved: onClose, warningAbout });
  // These three belong together: `scroll` goes to the scroll view, `getFieldProps` marks the view
  // around each field by its name, and `scrollToField` moves to one of them.
  const { scroll, getFieldProps, scrollToField } = useScrollToField();
  // The sheet's own scrolling is off because `FieldScroll` does it. With taps "handled", a button
  // reacts to the first tap even while the keyboard is open; otherwise that tap would only close
  // the keyboard.
  return (
    <BottomModal
      visible
      onClose={onClose}
      mayClose={leaveAfterConfirming}
      scrolls={false}
      isKeyboardAvoidingShown
    >
      <FieldScroll ref={scroll} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <OverlayTitle style={[typography.title_bold, { color: text.text_heading }]}>{title}</OverlayTitle>
        {!!hint && <Text style={[typography.content_regular, { color: text.text_body }]}>{hint}</Text>}
        {vital.fields.map((field, index) => {
          const { doubt } = entry;
          // `label` replaces the name of every field, so it only suits a vital with one field.
          // With two, both would be called the same.
          const name = label || t(field.label);
          const isMissing = entry.isMissing(field);
          // A doubt about the reading stands below its last number.
          const isLast = index === vital.fields.length - 1;
          // The other fields are still marked as wrong, since the doubt may concern any of the
          // numbers, but the question is asked once. A missing number goes first: its message
          // replaces the question.
          const asked = doubt && isLast ? t(doubt.text, doubt.values) : undefined;
          // The field's name is its key, the key of its text, and its mark for scrolling, so it
          // has to be unique within the vital.
          return (
            <View key={field.name} {...getFieldProps(field.name)}>
              <FloatingInputText
                title={`${name} (${t(vital.unit)})`}
                textValue={entry.texts[field.name] ?? ''}
                onChangeText={typed => entry.type(field, typed)}
                maxLength={field.maxLength}
                keyboardType="decimal-pad"
                isError={isMissing || !!doubt}
                errorMessage={isMissing ? t(field.error, { message: name }) : asked}
              />
            </View>
          );
        })}
        <AsTyped doubt={entry.doubt} unit={t(vital.unit)} onSure={() => void entry.save.mutate(true)} />
        <DateField
          title={t('HealthProfile.dateSelect')}
          date={entry.takenAt}
          latest={entry.now}
          onChoose={entry.chooseDay}
        />
        {vital.time === 'chosen' && (
          <TimeField title={t('HealthProfile.time')} time={entry.takenAt} onChoose={entry.chooseTime} />
        )}
        {!!entry.fault && <ErrorLine text={entry.fault} />}
        <ThemedSubmitButton
          title={t('HealthProfile.Add')}
          onPress={async () => scrollToField(await entry.save.mutate(false))}
          isBusy={entry.save.isPending}
        />
      </FieldScroll>
      {/* Beside the sheet it would wait until that has closed. */}
      <LeaveConfirmation isUnsaved={entry.isBegun && !entry.save.isPending} />
    </BottomModal>
  );
}

const styles = StyleSheet.create({ content: sheetContent });

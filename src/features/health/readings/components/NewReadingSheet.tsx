/*
 * Shows a bottom sheet with one number field for each field of the vital, a date, sometimes a
 * time, and a submit button. The typed texts, the chosen moment, the checks and the saving live in
 * the entry object from useNewReading; this component only renders that state and passes input
 * back to it. Submitting first saves without confirmation, and a suspected typing error can then
 * be confirmed, which saves again with the confirmed flag set.
 */
import { StyleSheet, Text, View } from 'react-native';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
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
import { ConfirmTypedNumber } from '../../components/ConfirmTypedNumber';
import type { Reading } from '../../data/readings';
import { useNewReading } from '../logic/useNewReading';
import type { Vital } from '../logic/vitalTypes';
import { TimeField } from './TimeField';

interface Props {
  /**
   * Decides which fields, unit and texts are shown. The time field only appears if its time is
   * 'chosen'.
   */
  vital: Vital;
  title: string;
  /** When the reading should be taken. */
  hint?: string;
  /** The label of the only field, if it has its own. */
  label?: string;
  /** Returns the text that is shown for a dangerous reading. */
  getWarning: (reading: Reading) => string | undefined;
  /** Called after the reading was saved, or when the user closes the sheet. */
  onClose: () => void;
}

/** The sheet for a new reading. `onClose` has to remove the sheet, so that the next one is empty. */
export function NewReadingSheet({ vital, title, hint, label, getWarning, onClose }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // A successful save ends in the same callback as closing by hand, so the parent needs just one
  // way to remove the sheet.
  const entry = useNewReading(vital, { onSaved: onClose, getWarning });
  // Each field's wrapper is registered under field.name. The submit button hands the result of the
  // save to scrollToField, so that result has to use the same names.
  const { scroll, getFieldProps, scrollToField } = useScrollToField();
  // Moving LeaveConfirmation's flag to isBegun alone would count the input as unsaved even while
  // the save is running. The scrolling is left to FieldScroll, which is why the modal's own
  // scrolling is off.
  return (
    <BottomModal
      visible
      onClose={onClose}
      confirmClose={leaveAfterConfirming}
      scrolls={false}
      isKeyboardAvoidingShown
    >
      <FieldScroll ref={scroll} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <OverlayTitle style={[typography.title_bold, { color: text.text_heading }]}>{title}</OverlayTitle>
        {!!hint && <Text style={[typography.content_regular, { color: text.text_body }]}>{hint}</Text>}
        {vital.fields.map((field, index) => {
          const { typo } = entry;
          // An empty label also falls back to the field's own name. The label would replace the
          // name of every field, so it doesn't suit a vital with two.
          const name = label || t(field.label);
          // A missing value takes precedence over a typing error: if the last field is empty, its
          // message is the one for missing input, even if there is a typo as well.
          const isMissing = entry.isMissing(field);
          // A question about a typing error appears below the last number.
          const isLast = index === vital.fields.length - 1;
          // With two fields, a typo marks both as wrong, but only the second one carries the
          // question. This way it isn't shown twice.
          const typoMessage = typo && isLast ? t(typo.text, typo.values) : undefined;
          return (
            <View key={field.name} {...getFieldProps(field.name)}>
              <FloatingInputText
                title={`${name} (${t(vital.unit)})`}
                textValue={entry.texts[field.name] ?? ''}
                onChangeText={typed => entry.enterText(field, typed)}
                maxLength={field.maxLength}
                keyboardType="decimal-pad"
                isError={isMissing || !!typo}
                errorMessage={isMissing ? t(field.error, { message: name }) : typoMessage}
              />
            </View>
          );
        })}
        <ConfirmTypedNumber
          typo={entry.typo}
          unit={t(vital.unit)}
          onConfirm={() => void entry.save.mutateAsync({ isConfirmed: true })}
        />
        {!!entry.warning && <ErrorLine text={entry.warning} />}
        <DateField
          title={t('HealthProfile.dateSelect')}
          date={entry.takenAt}
          latest={entry.now}
          onChoose={entry.chooseDay}
        />
        {vital.time === 'chosen' && (
          <TimeField title={t('HealthProfile.time')} time={entry.takenAt} onChoose={entry.chooseTime} />
        )}
        {!!entry.errorText && <ErrorLine text={entry.errorText} />}
        <ThemedSubmitButton
          title={t('HealthProfile.Add')}
          onPress={async () => scrollToField(await entry.save.mutateAsync({ isConfirmed: false }))}
          isBusy={entry.save.isPending}
        />
      </FieldScroll>
      {/* Outside the sheet, the confirmation would only appear after the sheet is closed. */}
      <LeaveConfirmation isUnsaved={entry.isBegun && !entry.save.isPending} />
    </BottomModal>
  );
}

const styles = StyleSheet.create({ content: sheetContent });

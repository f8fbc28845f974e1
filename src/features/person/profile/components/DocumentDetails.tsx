import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { getDefaultAgeDateObject } from '@/base/helpers/dates';
import { emiratesIdFormatter } from '../../data/identityNumbers';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { documentKinds, type DocumentKind } from '../logic/documentKinds';
import type { IdentityDocument } from '../logic/useIdentityDocument';
import { DateField } from '../../shared/DateField';

const digits = (text: string) => convertArabicToEnglishNumbers(text).replace(/\D/g, '');

/** The keyboard and format for the number of each document. */
const entry: Record<
  DocumentKind,
  { maxLength: number; isNumeric: boolean; clean: (text: string) => string }
> = {
  emiratesId: { maxLength: 18, isNumeric: true, clean: text => emiratesIdFormatter(digits(text)) },
  passport: { maxLength: 9, isNumeric: false, clean: text => text.trim().toUpperCase() },
  nationalId: { maxLength: 12, isNumeric: true, clean: digits },
  iqamaId: { maxLength: 12, isNumeric: true, clean: digits },
};

const FIRST_BIRTHDAY = new Date(1900, 0, 1);

interface Props {
  document: IdentityDocument;
  isNumberLocked?: boolean;
  isExpiryLocked?: boolean;
  /** The hospital's reason for refusing the date of birth. */
  birthDateError?: string;
  onBirthDate?: (date: Date) => void;
}

/** The fields of the document. Its photo fills them in, and the user can correct them. */
export function DocumentDetails({ document, birthDateError, ...given }: Props) {
  const t = useText();
  const [today] = useState(() => new Date());
  const { form, kind, shown, isSaudi, change } = document;
  const { number, expiry, label } = documentKinds[kind];
  const { maxLength, isNumeric, clean } = entry[kind];
  // In the Emirates the number and expiry date can only be entered with a photo. Without one the form shows those on
  // record.
  const isWithoutPhoto = !isSaudi && !document.hasPhoto;
  const isNumberShown = !isWithoutPhoto || !!form[number];
  const lastDay = form[expiry];
  const birthDateFault = shown.dob ? t(shown.dob) : birthDateError;

  return (
    <SensitiveView>
      <View style={styles.fields}>
        {isNumberShown && (
          <FloatingInputText
            title={t(label)}
            textValue={form[number]}
            isError={!!shown.number}
            errorMessage={shown.number && t(shown.number)}
            maxLength={maxLength}
            inputMode={isNumeric ? 'numeric' : 'text'}
            returnKeyType="done"
            disabled={given.isNumberLocked || isWithoutPhoto}
            onChangeText={text => change({ [number]: clean(text) })}
          />
        )}
        {!isSaudi && isNumberShown && (
          <DateField
            title={t('CompleteProfile.ExpiryDate')}
            date={lastDay}
            startsAt={lastDay && lastDay > today ? lastDay : today}
            earliest={today}
            error={shown.expiry && t(shown.expiry)}
            disabled={given.isExpiryLocked || isWithoutPhoto}
            onChoose={date => change({ [expiry]: date })}
          />
        )}
        <DateField
          title={t('CompleteProfile.DOB')}
          date={form.dob}
          startsAt={form.dob ?? getDefaultAgeDateObject()}
          earliest={FIRST_BIRTHDAY}
          latest={today}
          error={birthDateFault}
          onChoose={given.onBirthDate ?? (dob => change({ dob }))}
        />
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ fields: { gap: 20 } });

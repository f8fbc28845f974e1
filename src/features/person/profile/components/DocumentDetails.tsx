import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDefaultAgeDateObject } from '@/base/helpers/dates';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { emiratesIdFormatter } from '../../data/identityNumbers';
import { DateField } from '../../shared/DateField';
import { documentKinds, type DocumentKind } from '../logic/documentKinds';
import type { IdentityDocument } from '../logic/useIdentityDocument';

const onlyDigits = (text: string) => convertArabicToEnglishNumbers(text).replace(/\D/g, '');

/** The keyboard and format for the number of each document. */
const inputOptions: Record<
  DocumentKind,
  { maxLength: number; isNumeric: boolean; clean: (text: string) => string }
> = {
  emiratesId: { maxLength: 18, isNumeric: true, clean: emiratesIdFormatter },
  passport: { maxLength: 9, isNumeric: false, clean: text => text.trim() },
  nationalId: { maxLength: 12, isNumeric: true, clean: onlyDigits },
  iqamaId: { maxLength: 12, isNumeric: true, clean: onlyDigits },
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
export function DocumentDetails({ document, birthDateError, ...rest }: Props) {
  const t = useText();
  const [today] = useState(() => new Date());
  const { form, kind, errors, isSaudi, change } = document;
  const { number, expiry, label } = documentKinds[kind];
  const { maxLength, isNumeric, clean } = inputOptions[kind];
  // In the Emirates the number and the expiry date can only be entered with a photo. Without one, the form only shows
  // those on record.
  const isWithoutPhoto = !isSaudi && !document.hasPhoto;
  const isNumberShown = !isWithoutPhoto || !!form[number];
  const expiryDate = form[expiry];
  const birthDateErrorText = errors.dob ? t(errors.dob) : birthDateError;

  return (
    <SensitiveView>
      <View style={styles.fields}>
        {isNumberShown && (
          <FloatingInputText
            title={t(label)}
            textValue={form[number]}
            isError={!!errors.number}
            errorMessage={errors.number && t(errors.number)}
            maxLength={maxLength}
            inputMode={isNumeric ? 'numeric' : 'text'}
            returnKeyType="done"
            disabled={rest.isNumberLocked || isWithoutPhoto}
            onChangeText={text => change({ [number]: clean(text) })}
          />
        )}
        {!isSaudi && isNumberShown && (
          <DateField
            title={t('CompleteProfile.ExpiryDate')}
            date={expiryDate}
            startsAt={expiryDate && expiryDate > today ? expiryDate : today}
            earliest={today}
            error={errors.expiry && t(errors.expiry)}
            disabled={rest.isExpiryLocked || isWithoutPhoto}
            onChoose={date => change({ [expiry]: date })}
          />
        )}
        <DateField
          title={t('CompleteProfile.DOB')}
          date={form.dob}
          startsAt={form.dob ?? getDefaultAgeDateObject()}
          earliest={FIRST_BIRTHDAY}
          latest={today}
          error={birthDateErrorText}
          onChoose={rest.onBirthDate ?? (dob => change({ dob }))}
        />
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ fields: { gap: 20 } });

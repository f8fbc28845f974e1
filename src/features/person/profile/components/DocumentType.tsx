import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { isEmiratesIdValid } from '../../data/identityNumbers';
import { isPastDay } from '../logic/documentForm';
import { idTypes, visaStatuses } from '../logic/documentKinds';
import { isNationalityMismatch } from '../logic/profileFields';
import type { IdentityDocument } from '../logic/useIdentityDocument';

interface Props {
  document: IdentityDocument;
  /** The country code of two letters. In Saudi Arabia it decides which types can be chosen. */
  nationality?: string;
  isLocked?: boolean;
  /**
   * Called on each press, with whether the nationality matches the pressed type. The parent then shows the error beside
   * the nationality. Without this function, the error is shown here.
   */
  onTypePress?: (isMatching: boolean) => void;
}

/**
 * Whether an Emirates ID is required, but missing or expired. People who are new here wait weeks for the card, and a
 * renewal takes time, too.
 */
function lacksEmiratesId({ form, kind, isSaudi, isRequired, hasPhoto }: IdentityDocument) {
  if (isSaudi || !isRequired || kind !== 'emiratesId') return false;
  if (form.expiryDate) return isPastDay(form.expiryDate);
  return !hasPhoto && !form.emirateId && !isEmiratesIdValid(form.knownNumber ?? '');
}

/** Lets the user choose the document: by the visa status, or in Saudi Arabia by the type of ID. */
export function DocumentType({ document, nationality = '', isLocked = false, onTypePress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isSaudi, form, change } = document;
  const [hasMismatch, setHasMismatch] = useState(false);
  return (
    <View style={styles.whole}>
      <SegmentControl
        isKSA
        title={t(isSaudi ? 'ProfileDetails.IdType' : 'CompleteProfile.VisaStatusTitle')}
        value={form.visaStatus}
        segments={(isSaudi ? idTypes : visaStatuses).map(({ key, label }) => ({
          key,
          label: t(label),
          disabled: isLocked || (!!nationality && isNationalityMismatch(key, nationality)),
        }))}
        errorMessage={hasMismatch ? t('Validator.selectCorrectNationality') : undefined}
        onPressSegment={(_, key, isDisabled) => {
          if (isLocked) return;
          // A press on the selected type changes nothing.
          if (!isDisabled && key !== form.visaStatus) change({ visaStatus: key });
          if (onTypePress) onTypePress(!isDisabled);
          else setHasMismatch(!!isDisabled);
        }}
      />
      {!isLocked && lacksEmiratesId(document) && (
        <Text style={styles.hint}>{t('CompleteProfile.noEmiratesId')}</Text>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    hint: { ...typography.content_regular, color: text.text_body },
  });

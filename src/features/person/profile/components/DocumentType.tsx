import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { isEmiratesIdValid } from '../../data/identityNumbers';
import { idTypes, visaStatuses } from '../logic/documentKinds';
import { isForeignTo } from '../logic/profileFields';
import type { IdentityDocument } from '../logic/useIdentityDocument';

interface Props {
  document: IdentityDocument;
  /** The code of two letters. In Saudi Arabia it decides which types can be chosen. */
  nationality?: string;
  isLocked?: boolean;
  /**
   * Hears of each press whether the nationality fits the wanted type, to say it where the nationality stands. Without it
   * that is said here.
   */
  onWanted?: (isFitting: boolean) => void;
}

/** Whether an Emirates ID is asked for, and nothing of one is there yet. Whoever is new here waits weeks for the card. */
const lacksEmiratesId = ({ form, kind, isSaudi, isAsked, hasPhoto }: IdentityDocument) =>
  !isSaudi &&
  isAsked &&
  kind === 'emiratesId' &&
  !hasPhoto &&
  !form.emirateId &&
  !form.expiryDate &&
  !isEmiratesIdValid(form.knownNumber ?? '');

/** Chooses the document: by the visa status, or in Saudi Arabia by the type of ID. */
export function DocumentType({ document, nationality = '', isLocked = false, onWanted }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isSaudi, form, change } = document;
  const [isUnfit, setIsUnfit] = useState(false);
  return (
    <View style={styles.whole}>
      <SegmentControl
        isKSA
        title={t(isSaudi ? 'ProfileDetails.IdType' : 'CompleteProfile.VisaStatusTitle')}
        value={form.visaStatus}
        segments={(isSaudi ? idTypes : visaStatuses).map(({ key, label }) => ({
          key,
          label: t(label),
          disabled: isLocked || (!!nationality && isForeignTo(key, nationality)),
        }))}
        errorMessage={isUnfit ? t('Validator.selectCorrectNationality') : undefined}
        onPressSegment={(_, key, isDisabled) => {
          if (isLocked) return;
          // A press on the one that is chosen changes nothing.
          if (!isDisabled && key !== form.visaStatus) change({ visaStatus: key });
          if (onWanted) onWanted(!isDisabled);
          else setIsUnfit(!!isDisabled);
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

import { useState } from 'react';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { useText } from '@/base/texts/text';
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

/** Chooses the document: by the visa status, or in Saudi Arabia by the type of ID. */
export function DocumentType({ document, nationality = '', isLocked = false, onWanted }: Props) {
  const t = useText();
  const { isSaudi, form, change } = document;
  const [isUnfit, setIsUnfit] = useState(false);
  return (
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
        if (!isDisabled) change({ visaStatus: key });
        if (onWanted) onWanted(!isDisabled);
        else setIsUnfit(!!isDisabled);
      }}
    />
  );
}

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
  /** Says where the nationality stands that it doesn't fit the wanted type. Without it that is said here. */
  onUnfit?: () => void;
}

/** Chooses the document: by the visa status, or in Saudi Arabia by the type of ID. */
export function DocumentType({ document, nationality = '', isLocked = false, onUnfit }: Props) {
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
        if (isDisabled && onUnfit) onUnfit();
        else setIsUnfit(!!isDisabled);
      }}
    />
  );
}

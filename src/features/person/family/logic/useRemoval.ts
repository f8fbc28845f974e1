import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { removeMember } from '@/features/person/data/family';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';

/** Removes somebody from the family, after a question. */
export function useRemoval(onRemoved?: () => unknown) {
  const [asked, setAsked] = useState<Patient>();
  const removal = useAct((id: string) => removeMember(id).then(onRemoved, errorToast));
  return {
    asked,
    ask: (member: Patient) => !removal.isActing && setAsked(member),
    cancel: () => setAsked(undefined),
    confirm() {
      setAsked(undefined);
      if (asked?.id) void removal.run(asked.id);
    },
  };
}

export type Removal = ReturnType<typeof useRemoval>;

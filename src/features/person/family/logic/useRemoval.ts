/*
 * Runs a removal in two steps: ask fetches the warning and then opens the question, and confirm
 * closes it and sends the removal.
 */
import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { removeMember } from '@/features/person/data/family';
import { getOpenBookingsWarning } from '@/features/person/logic/getOpenBookingsWarning';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

interface Question {
  member: Patient;
  warning: string;
}

/** Removes a member from the family, after a question that lists what stays booked for the member. */
export function useRemoval(onRemoved?: () => unknown) {
  const { isFocused } = useNavigation();
  // Kept after cancel and confirm, so that the dialog's text does not vanish while it closes;
  // isOpen alone decides whether it shows.
  const [question, setQuestion] = useState<Question>();
  const [isOpen, setIsOpen] = useState(false);
  // The user may leave the screen while the warning is being fetched; the question then does not
  // open.
  const preparation = useMutation(async (member: Patient) => {
    const warning = await getOpenBookingsWarning(member);
    if (!isFocused()) return;
    setQuestion({ member, warning });
    setIsOpen(true);
  });
  // A failed removal shows a toast and skips onRemoved. An error thrown by onRemoved itself does
  // not reach errorToast.
  const removal = useMutation((id: string) => removeMember(id).then(onRemoved, errorToast));
  return {
    isOpen,
    question,
    // Does nothing while a removal is still running.
    ask: (member: Patient) => void (removal.isPending || preparation.mutateAsync(member)),
    cancel: () => setIsOpen(false),
    confirm() {
      setIsOpen(false);
      if (question?.member.id) void removal.mutateAsync(question.member.id);
    },
  };
}

export type Removal = ReturnType<typeof useRemoval>;

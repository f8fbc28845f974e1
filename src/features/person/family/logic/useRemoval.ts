import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { removeMember } from '@/features/person/data/family';
import { whatStaysBooked } from '@/features/person/logic/whatStaysBooked';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

interface Question {
  member: Patient;
  warning: string;
}

/** Removes somebody from the family, after a question that says what stays booked for them. */
export function useRemoval(onRemoved?: () => unknown) {
  const { isFocused } = useNavigation();
  const [question, setQuestion] = useState<Question>();
  const [isAsked, setIsAsked] = useState(false);
  const asking = useMutation(async (member: Patient) => {
    const warning = await whatStaysBooked(member);
    if (!isFocused()) return;
    setQuestion({ member, warning });
    setIsAsked(true);
  });
  const removal = useMutation((id: string) => removeMember(id).then(onRemoved, errorToast));
  return {
    isAsked,
    question,
    ask: (member: Patient) => void (removal.isPending || asking.mutate(member)),
    cancel: () => setIsAsked(false),
    confirm() {
      setIsAsked(false);
      if (question?.member.id) void removal.mutate(question.member.id);
    },
  };
}

export type Removal = ReturnType<typeof useRemoval>;

/*
 * Renders the gender and relationship choices from a `MemberKind`, which owns the values, the
 * errors and the setters. A chosen gender comes back through `kind.gender` and is passed to the
 * relationship field, which runs `askGender` on opening.
 */
import { View } from 'react-native';
import { useText } from '@/base/texts/text';
import { SegmentControl } from '@/components/choices/SegmentControl';
import type { At } from '@/features/person/profile/components/ProfileForm';
import type { MemberKind } from '../logic/useMemberKind';
import { RelationshipField } from './RelationshipField';

/**
 * The keys are the values stored as gender, and the labels are keys of translated texts.
 */
const genders = [
  { key: 'male', label: 'LoginFlow.male' },
  { key: 'female', label: 'LoginFlow.female' },
] as const;

/** The fields for gender and relationship. */
export function MemberKindFields({ kind, at }: { kind: MemberKind; at: At }) {
  const t = useText();
  // The props from `at` go on a wrapping `View`, so the form can address each field by name. The
  // segment's index is ignored, as its key already is the gender.
  return (
    <>
      <View {...at('gender')}>
        <SegmentControl
          isKSA
          title={t('LoginFlow.gender')}
          value={kind.gender}
          errorMessage={kind.errors.gender}
          segments={genders.map(({ key, label }) => ({ key, label: t(label) }))}
          onPressSegment={(_, key) => kind.setGender(key as 'male' | 'female')}
        />
      </View>
      <View {...at('relationship')}>
        <RelationshipField
          placeholder={t('CompleteProfile.RelationshipPlaceholder')}
          gender={kind.gender}
          chosen={kind.relationship}
          error={kind.errors.relationship}
          onOpen={kind.askGender}
          onChoose={kind.setRelationship}
        />
      </View>
    </>
  );
}

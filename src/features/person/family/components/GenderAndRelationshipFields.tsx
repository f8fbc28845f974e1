/*
 * Shows the two fields that a family member's form has on top of the shared `ProfileForm`. Values
 * and errors come from `relation`, and choices go back to its setters. The chosen gender is also
 * handed to the relationship field, which calls `requireGender` when it opens.
 */
import { View } from 'react-native';
import { useText } from '@/base/texts/text';
import { SegmentControl } from '@/components/choices/SegmentControl';
import type { GetFieldProps } from '@/features/person/profile/components/ProfileForm';
import type { GenderAndRelationship } from '../logic/useGenderAndRelationship';
import { RelationshipField } from './RelationshipField';

/**
 * `as const` keeps the labels as exact text keys, which `t` can check.
 */
const genders = [
  { key: 'male', label: 'LoginFlow.male' },
  { key: 'female', label: 'LoginFlow.female' },
] as const;

/** The fields for gender and relationship. */
export function GenderAndRelationshipFields({
  relation,
  getFieldProps,
}: {
  relation: GenderAndRelationship;
  getFieldProps: GetFieldProps;
}) {
  const t = useText();
  // `getFieldProps` ties each `View` to a field name of the form. The cast of `key` relies on the
  // control returning a key from `genders`.
  return (
    <>
      <View {...getFieldProps('gender')}>
        <SegmentControl
          isKSA
          title={t('LoginFlow.gender')}
          value={relation.gender}
          errorMessage={relation.errors.gender}
          segments={genders.map(({ key, label }) => ({ key, label: t(label) }))}
          onPressSegment={(_, key) => relation.setGender(key as 'male' | 'female')}
        />
      </View>
      <View {...getFieldProps('relationship')}>
        <RelationshipField
          placeholder={t('CompleteProfile.RelationshipPlaceholder')}
          gender={relation.gender}
          selected={relation.relationship}
          error={relation.errors.relationship}
          onOpen={relation.requireGender}
          onChoose={relation.setRelationship}
        />
      </View>
    </>
  );
}

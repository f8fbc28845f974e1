/*
 * Shows a header whose menu button opens an action sheet for the member. The sheet reports the
 * index of the pressed option, which is looked up in `options` to run its action. Editing and
 * removing are left to the parent, while this component only tracks whether the sheet is open.
 */
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { capitalizeName } from '@/base/helpers/capitals';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { CustomActionSheet } from '@/components/picking/CustomActionSheet';

interface Props {
  /** Without a member, the header has no menu. */
  member?: Patient;
  onBack: () => void;
  onEdit: () => void;
  onRemove: (member: Patient) => void;
}

/** The header of a member's page, with a menu to edit and remove the member. */
export function MemberHeader({ member, onBack, onEdit, onRemove }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  // The order is tied to the indexes given to the sheet below: 1 marks removal as destructive and
  // 2 is cancel. An option inserted before them shifts both.
  const options = [
    { label: t('MemberCard.edit'), act: onEdit },
    { label: t('MemberCard.remove'), act: () => member && onRemove(member) },
    { label: t('Button.cancel'), act: () => setIsOpen(false) },
  ];
  // The sheet also needs a member, so it disappears if the member does, even while `isOpen` is
  // still true.
  return (
    <>
      <WithIconsContainer
        title={t('FamilyMembers.memberTitle')}
        handleNavigation={onBack}
        rightIcon={member && ProfileImages.VERTICAL_DOTS}
        rightIconLabel={t('FamilyMembers.options')}
        onPressRightIcon={() => setIsOpen(true)}
      />
      <CustomActionSheet
        visible={isOpen && !!member}
        hide={() => setIsOpen(false)}
        title={capitalizeName(member?.name?.[0]?.text)}
        options={options.map(({ label }) => label)}
        cancelButtonIndex={2}
        destructiveButtonIndex={1}
        onPress={index => options[index]!.act()}
      />
    </>
  );
}

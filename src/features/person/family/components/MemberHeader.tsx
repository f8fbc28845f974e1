import { useState } from 'react';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { CustomActionSheet } from '@/components/picking/CustomActionSheet';

interface Props {
  /** The member's name. */
  name: string;
  onBack: () => void;
  onEdit: () => void;
  onRemove: () => void;
}

/** The bar of a member's page, with the buttons that edit and remove the member. */
export function MemberHeader({ name, onBack, onEdit, onRemove }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  const options = [
    { label: t('MemberCard.edit'), act: onEdit },
    { label: t('MemberCard.remove'), act: onRemove },
    { label: t('Button.cancel'), act: () => setIsOpen(false) },
  ];
  return (
    <>
      <WithIconsContainer
        title={t('FamilyMembers.memberTitle')}
        handleNavigation={onBack}
        rightIcon={ProfileImages.VERTICAL_DOTS}
        rightIconLabel={t('FamilyMembers.options')}
        onPressRightIcon={() => setIsOpen(true)}
      />
      <CustomActionSheet
        visible={isOpen}
        hide={() => setIsOpen(false)}
        title={name}
        options={options.map(({ label }) => label)}
        cancelButtonIndex={2}
        destructiveButtonIndex={1}
        onPress={index => options[index]!.act()}
      />
    </>
  );
}

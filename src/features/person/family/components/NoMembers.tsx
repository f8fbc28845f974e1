/*
 * Chooses between two placeholders for an empty family. With an incomplete profile, the button
 * leads to the page that completes it. Otherwise it calls `onAdd`, and the parent does the adding.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { removeSpace } from '@/components/automation/ids';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { FamilyPlaceholder } from './FamilyPlaceholder';

interface Props {
  /** The account holder's own profile has to be completed first. */
  isIncomplete: boolean;
  /**
   * Disables the button while a member is being added, so that a second press doesn't start it
   * again.
   */
  isAdding: boolean;
  /**
   * Only reachable once the account holder's profile is complete.
   */
  onAdd: () => void;
}

const { NO_FAMILY_MEMBER, PLACEHOLDER_FAMILY } = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;

/** Shown while the family has no members, with the button for the next step. */
export function NoMembers({ isIncomplete, isAdding, onAdd }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  // Checked first, so that the user isn't offered to add a member before that is possible. The
  // empty object passes no parameters to the page.
  if (isIncomplete)
    return (
      <FamilyPlaceholder
        image={CommonImages.PLACEHOLDER_FAMILY}
        imageID={PLACEHOLDER_FAMILY}
        title={t('FamilyMembers.FamilyPlaceholderTitle')}
        description={t('FamilyMembers.FamilyPlaceholderDescription')}
      >
        <SubmitButton
          titleText={t('MyInsurance.completeProfile')}
          automation={removeSpace(t('MyInsurance.completeProfile'))}
          buttonStyle={styles.button}
          onPressSubmit={() => navigate('CompleteProfile', {})}
        />
      </FamilyPlaceholder>
    );
  // The automation id is derived from the translated title, so it differs between languages and
  // changes whenever the text does.
  return (
    <FamilyPlaceholder
      image={ProfileImages.NO_FAMILY_MEMBER}
      imageID={NO_FAMILY_MEMBER}
      title={t('FamilyMembers.TxtNoMemberTitle')}
      description={t('FamilyMembers.TxtNoMemberDescription')}
    >
      <SubmitButton
        titleText={t('FamilyMembers.AddNewMember')}
        automation={removeSpace(t('FamilyMembers.AddNewMember'))}
        buttonStyle={styles.button}
        disabled={isAdding}
        onPressSubmit={onAdd}
      />
    </FamilyPlaceholder>
  );
}

/**
 * Lets the single button fill the placeholder's row.
 */
const styles = StyleSheet.create({ button: { flex: 1 } });

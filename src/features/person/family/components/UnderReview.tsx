/*
 * Fills a placeholder page with a button that dials the support number and, depending on the route
 * check, a second one that opens the contact screen. The number comes from a hook and may be
 * missing, in which case the call button stays visible but disabled.
 */
import { StyleSheet } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { FamilyPlaceholder } from './FamilyPlaceholder';

const automationIds = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;

/** Shown while the hospital reviews the account holder's profile, with two ways to contact support. */
export function UnderReview() {
  const t = useText();
  // Disabling the call button while this is empty is what makes the non-null assertion in its
  // onPress hold. Keep the two together.
  const supportNumber = useSupportNumber();
  return (
    <FamilyPlaceholder
      image={ProfileImages.UNDER_REVIEW}
      imageID={automationIds.UNDER_REVIEW}
      title={t('FamilyMembers.UnderReviewTitle')}
      description={t('FamilyMembers.UnderReviewDescription')}
    >
      <ThemedSubmitButton
        title={t('HelpCenter.btCallus')}
        icon={CommonImages.NEW_CALL_ICON}
        textAutomationID={renderAutomationIDs(automationIds.SUPPORT_NUMBER)}
        imageAutomationID={renderAutomationIDs(automationIds.IC_CALL_BUBBLE)}
        disabled={!supportNumber}
        buttonStyle={styles.button}
        onPress={() => openDielpad(supportNumber!)}
      />
      {isRoute('ContactUs') && (
        <ThemedSubmitButton
          title={t('HelpCenter.btContactus')}
          icon={CommonImages.NEW_CONTACTUS_ICON}
          textAutomationID={renderAutomationIDs(automationIds.CONTACT_US)}
          imageAutomationID={renderAutomationIDs(automationIds.IC_CHAT_BUBBLE)}
          buttonStyle={styles.button}
          onPress={() => navigationRef.navigate('ContactUs')}
        />
      )}
    </FamilyPlaceholder>
  );
}

/**
 * The buttons share the free space along the main axis of their container equally, so the call
 * button takes up the room of the contact button when that one is left out.
 */
const styles = StyleSheet.create({ button: { flex: 1 } });

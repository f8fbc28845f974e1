/*
 * Fills the shared `FamilyPlaceholder` with texts for guests and a single sign-in button, which
 * gets the page to open after signing in and the page name for analytics.
 */
import { StyleSheet } from 'react-native';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { FamilyPlaceholder } from './FamilyPlaceholder';

/** Invites a guest to sign in. Afterwards this page opens again. */
export function GuestFamily() {
  const t = useText();
  return (
    <FamilyPlaceholder
      image={ProfileImages.GUEST_FAMILY_PLACEHOLDER}
      title={t('guestPlaceholder.familyMemberTitle')}
      description={t('guestPlaceholder.familyMemberDesc')}
    >
      <SignInButton
        referrerPage={GA_SCREEN_VIEW.MANAGE_FAMILY_MEMBERS}
        page={PRE_LOGIN_SCREEN.FAMILY_MEMBER_VIEW}
        style={styles.button}
      />
    </FamilyPlaceholder>
  );
}

/**
 * The placeholder lays its buttons out in a row, so the only one needs `flex` to take the full
 * width.
 */
const styles = StyleSheet.create({ button: { flex: 1 } });

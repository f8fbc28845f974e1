/*
 * Draws the card about the user in two forms: AccountCard for somebody who is logged in, and
 * GuestCard with a sign-in button. Neither holds state of its own. AccountCard combines the user
 * it is given with the account holder from the store, and a press anywhere on it navigates to the
 * profile. Both take their look from the same Styles function, so a change to the card style
 * affects both.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { capitalizeName } from '@/base/helpers/capitals';
import { mobileNumberFormatter } from '@/base/helpers/contactDetails';
import { accountHolder } from '@/base/store/patient';
import type { LoggedInUser } from '@/base/store/slices/user';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { Graphic } from '@/components/images/Graphic';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { MySettingsImages } from './MySettingsImages';

/** Shows the account holder, and opens the profile. */
export function AccountCard({ user }: { user: LoggedInUser }) {
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  // Only the picture uses this record. The name and the number come from the user prop, so the
  // caller has to pass the user who belongs to the same account.
  const holder = useSelector(accountHolder);
  return (
    <SensitiveView>
      <Press
        onPress={() => navigate('ProfileDetails')}
        pressedOpacity={0.6}
        style={[styles.card, styles.person]}
      >
        <ProfilePicture patient={holder} size={48} />
        <View style={styles.texts}>
          <Text style={styles.name}>{capitalizeName(user.name)}</Text>
          <LeftToRight>
            <Text style={styles.hint}>{mobileNumberFormatter(user.mobileNumber)}</Text>
          </LeftToRight>
        </View>
        <Graphic source={MySettingsImages.ARROW_RIGHT} style={[styles.arrow, isRTL() && styles.turned]} />
      </Press>
    </SensitiveView>
  );
}

/** Invites a guest to sign in. */
export function GuestCard() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.card}>
      <Text style={styles.name}>{t('Settings.guestTitle')}</Text>
      <Text style={styles.hint}>{t('Settings.guestHint')}</Text>
      <SignInButton referrerPage={GA_SCREEN_VIEW.MY_SETTINGS} style={styles.button} />
    </View>
  );
}

/**
 * A function, because the colours and fonts depend on the current theme. The person style follows
 * card in the style array, so its gap of 12 replaces the card's 4. The texts take the remaining
 * width, which keeps the arrow at the end of the row, and turned mirrors the arrow for
 * right-to-left languages.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 4, padding: 16, borderRadius: 16, backgroundColor: surface.surface_primary_lighter },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    hint: { ...typography.content_regular, color: text.text_body },
    button: { marginTop: 12 },
    arrow: { width: 20, height: 20 },
    turned: { transform: [{ scaleX: -1 }] },
  });

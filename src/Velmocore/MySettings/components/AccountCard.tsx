/*
 * Offers two cards for the settings: one with the picture, name and number of the account, and one
 * for a guest with a button that starts the sign-in. The caller picks the card; neither of them
 * checks whether somebody is logged in. Both draw on one set of styles.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { prepareScreen } from '@/App/navigation/createStack';
import { useAct } from '@/App/network/useAct';
import { signInWithBiometrics } from '@/App/session/biometrics/signIn';
import type { LoggedInUser } from '@/App/store/slices/user';
import { ThemedSubmitButton } from '@/common/components/buttons/ThemedSubmitButton';
import { ProfilePicture } from '@/common/components/cards/ProfilePicture';
import { LeftToRight } from '@/common/components/fields/LeftToRight';
import { GA_SCREEN_VIEW } from '@/common/analytics/names/screenViews';
import { capitalizeName } from '@/common/helpers/capitals';
import { mobileNumberFormatter } from '@/common/helpers/contactDetails';
import { useText } from '@/common/texts/text';
import { useCustomTheme } from '@/common/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { holderOf } from '../logic/passwordCreated';

/** Whose settings these are. */
export function AccountCard({ user }: { user: LoggedInUser }) {
  const styles = Styles(useTokenizedTheme());
  // Picture, name and number are personal, so the whole card stays inside SensitiveView; a detail
  // added outside it would not be covered.
  return (
    <SensitiveView>
      <View style={[styles.card, styles.person]}>
        <ProfilePicture patient={holderOf(user)} size={48} />
        <View style={styles.texts}>
          <Text style={styles.name}>{capitalizeName(user.name)}</Text>
          <LeftToRight>
            <Text style={styles.hint}>{mobileNumberFormatter(user.mobileNumber)}</Text>
          </LeftToRight>
        </View>
      </View>
    </SensitiveView>
  );
}

/** Invites a guest to sign in. */
export function GuestCard() {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  // The button is disabled while isActing holds, so a second press doesn't start another sign-in.
  const signIn = useAct(() => signInWithBiometrics({ navigation, referrerPage: GA_SCREEN_VIEW.MY_SETTINGS }));
  // The empty list ties this to mounting, so the preparation of LoginSSO begins before the button
  // is pressed. The void is needed because React takes whatever an effect returns for its
  // clean-up.
  useEffect(() => void prepareScreen('LoginSSO'), []);
  return (
    <View style={styles.card}>
      <Text style={styles.name}>{t('Settings.guestTitle')}</Text>
      <Text style={styles.hint}>{t('Settings.guestHint')}</Text>
      <ThemedSubmitButton
        theme={theme}
        title={t('guestPlaceholder.loginRegister')}
        onPress={() => void signIn.run()}
        disabled={signIn.isActing}
        buttonStyle={styles.button}
      />
    </View>
  );
}

/**
 * person is laid over card and wins where both set a value: the account gets a row with a gap of
 * 12, while the guest keeps the column with a gap of 4.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 4, padding: 16, borderRadius: 16, backgroundColor: surface.surface_primary_lighter },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    hint: { ...typography.content_regular, color: text.text_body },
    button: { marginTop: 12 },
  });

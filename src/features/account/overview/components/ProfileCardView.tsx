/*
 * Renders the profile card in one of two forms, depending on whether the signed-in account has a
 * user id. A guest gets a greeting and a sign-in button, while a signed-in user gets a card that
 * is pressable as a whole and shows the state of the profile. Both forms share the picture and the
 * title, and both run the same `onPress`, so the action of the row has to suit either case.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeName } from '@/base/helpers/capitals';
import { isSaudiMarket } from '@/base/store/market';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ForwardArrow } from './ForwardArrow';
import { ProfileState } from './ProfileState';
import { getAutomationProps, type RowProps } from './rowProps';

/** In Saudi Arabia, users without a photo see a neutral picture instead of their initials. */
const withoutInitials = (patient?: Patient) => patient && { ...patient, extension: undefined };

/** Shows the account holder and opens the profile. Guests can sign in here. */
export function ProfileCardView({ data, onPress }: RowProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId, name } = useSelector(signedInAccount);
  const holder = useSelector(accountHolder);
  const isSaudi = useSelector(isSaudiMarket);

  // `withoutInitials` works on a copy, so the patient in the store keeps its extensions. A missing
  // patient stays undefined.
  const picture = <ProfilePicture patient={isSaudi ? withoutInitials(holder) : holder} size={48} />;
  // The `||` also replaces an empty name with the guest greeting, which `??` would not do. A
  // signed-in user without a name sees that greeting too.
  const title = (
    <Text numberOfLines={1} style={styles.name}>
      {capitalizeName(name || t('CompleteProfile.hiGuest'))}
    </Text>
  );
  // For guests the card is a plain View, so only the button reacts to a press.
  if (!userId) {
    return (
      <View style={styles.card} {...getAutomationProps(data.componentAutomationID)}>
        {picture}
        <View style={styles.texts}>
          {title}
          <ThemedSubmitButton
            type="primary_R"
            title={t('guestPlaceholder.loginRegister')}
            onPress={onPress}
          />
        </View>
      </View>
    );
  }
  // The name and the picture are personal, so the whole card is marked as sensitive for session
  // recording.
  return (
    <SensitiveView>
      <Press
        onPress={onPress}
        pressedOpacity={0.6}
        style={styles.card}
        {...getAutomationProps(data.componentAutomationID)}
      >
        {picture}
        <View style={styles.texts}>
          {title}
          <ProfileState isSaudi={isSaudi} />
        </View>
        <ForwardArrow />
      </Press>
    </SensitiveView>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      margin: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: border.border_default,
    },
    texts: { flex: 1, gap: 6 },
    name: { ...typography.subhead_bold, color: text.text_heading },
  });

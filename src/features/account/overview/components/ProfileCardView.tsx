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
import { ProfileState } from './ProfileState';
import { marked, type RowProps } from './rowProps';
import { WayOnArrow } from './WayOnArrow';

/** In Saudi Arabia a figure stands for whoever has no photo, never their initials. */
const withoutInitials = (patient?: Patient) => patient && { ...patient, extension: undefined };

/** Whose account it is. It leads to the profile, and a guest to the sign-in. */
export function ProfileCardView({ data, onPress }: RowProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId, name } = useSelector(signedInAccount);
  const holder = useSelector(accountHolder);
  const isSaudi = useSelector(isSaudiMarket);

  const picture = <ProfilePicture patient={isSaudi ? withoutInitials(holder) : holder} size={48} />;
  const title = (
    <Text numberOfLines={1} style={styles.name}>
      {capitalizeName(name || t('CompleteProfile.hiGuest'))}
    </Text>
  );
  if (!userId) {
    return (
      <View style={styles.card} {...marked(data.componentAutomationID)}>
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
  return (
    <SensitiveView>
      <Press onPress={onPress} pressedOpacity={0.6} style={styles.card} {...marked(data.componentAutomationID)}>
        {picture}
        <View style={styles.texts}>
          {title}
          <ProfileState isSaudi={isSaudi} />
        </View>
        <WayOnArrow />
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

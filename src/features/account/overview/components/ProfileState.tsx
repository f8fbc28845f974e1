/*
 * Shows a single status below the name of the account holder. A warning about an incomplete
 * profile comes first; without it, the label of the primary account appears, except in the Saudi
 * market, where nothing is shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolder } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { isProfileIncomplete } from '@/server/session/profileEntry';

/** Tells the account holder that the profile is incomplete. Otherwise labels the account as the primary one. */
export function ProfileState({ isSaudi }: { isSaudi: boolean }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const holder = useSelector(accountHolder);
  // The check runs only once the store has a holder. Until then no warning appears, and the code
  // falls through to the market rule below.
  if (holder && isProfileIncomplete({ resource: holder })) {
    return (
      <View style={styles.incomplete}>
        <Graphic source={CommonImages.IC_EXPIRED} style={styles.sign} />
        <Text style={styles.incompleteText}>{t('ProfileDetails.incompleteMedicalProfile')}</Text>
      </View>
    );
  }
  // For example, a complete profile gives null if `isSaudi` is true and the label if it is false.
  return isSaudi ? null : <Text style={styles.hint}>{t('FamilyMembers.PrimaryAccount')}</Text>;
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    incomplete: {
      alignSelf: 'flex-start',
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderRadius: 8,
      backgroundColor: surface.surface_timer,
    },
    sign: { width: 16, height: 16 },
    incompleteText: { ...typography.footer_medium, flexShrink: 1, color: colors.neutral_600 },
    hint: { ...typography.content_regular, color: text.text_body },
  });

/*
 * Shows a pressable banner that opens the OnboardingWizard and hands it the health profile
 * summary, which is requested as soon as the banner is rendered.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getHpSummary } from '../../data/healthProfile';

/** Invites somebody who has told nothing yet to answer the first questions. */
export function BeginBanner() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // This is the primary user of the login, not the active patient that other parts of the profile
  // follow.
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.primaryUserId);
  // Until the summary has arrived, or if it can't be read, the list is empty. The banner can be
  // pressed all the same, and the wizard then gets an empty list.
  const { data: summary = [] } = useRead({ userId }, params => ask(getHpSummary, { params }));
  return (
    <Press onPress={() => navigate('OnboardingWizard', { summary })} heldOpacity={0.7} style={styles.banner}>
      <Text style={styles.title}>{t('HealthFeed.begin')}</Text>
      <Text style={styles.text}>{t('HealthProfile.beginHint')}</Text>
    </Press>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: { gap: 4, padding: 16, borderRadius: 16, backgroundColor: surface.surface_primary },
    title: { ...typography.subhead_bold, color: text.button_action },
    text: { ...typography.content_regular, color: text.button_action },
  });

/*
 * Renders a centred link whose address comes from the app configuration in the store. Pressing it
 * opens the `PrivacyPolicy` screen with that address and a translated title; without an address
 * nothing is rendered.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** A link to the terms for inviting friends. */
export function ReferralTerms() {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { navigate } = useNavigation();
  const uri = configValue(useSelector(appConfigSelector), 'referral_terms');
  // This exit has to stay below all the hooks. React needs the same hooks in each render, and the
  // address can appear later, when the configuration changes in the store.
  if (!uri) return null;
  return (
    <Press
      accessibilityRole="link"
      onPress={() => navigate('PrivacyPolicy', { title: t('ReferralLanding.terms'), uri })}
      pressedOpacity={0.6}
      style={styles.link}
      {...renderAutomationIDs(PharmacyAutomationIds.REFERRALS.TERMS_AND_CONDITIONS)}
    >
      <Text style={[typography.content_bold, { color: text.action }]}>{t('ReferralLanding.terms')}</Text>
    </Press>
  );
}

/**
 * These styles use no theme values, so they are created once for the module; the colour and the
 * typography are added during rendering.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, alignSelf: 'center', justifyContent: 'center' },
});

import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Graphic } from '@/components/images/Graphic';

const { COMPLETE_PROFILE_TEXT, COMPLETE_PROFILE_DESC, COMPLETE_PROFILE_BTN } =
  ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

/** Invites users to complete their profile. The registration asks only for a part of it. */
export function CompleteProfileCard() {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.card}>
      <Graphic source={ProfileImages.INCOMPLETE_MEDICAL_PROFILE} style={styles.picture} />
      <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(COMPLETE_PROFILE_TEXT)}>
        {t('ProfileDetails.completeForMore')}
      </Text>
      <Text style={styles.description} {...renderAutomationIDs(COMPLETE_PROFILE_DESC)}>
        {t('ProfileDetails.completeForMoreDescription')}
      </Text>
      <SubmitButton
        titleText={t('ProfileDetails.CompleteNow')}
        onPressSubmit={() => navigate('CompleteProfile', { isPrefilledRegistrationHide: true })}
        automation={COMPLETE_PROFILE_BTN}
      />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 16, borderColor: border.border_default },
    picture: { width: 96, height: 96, alignSelf: 'center' },
    title: { ...typography.subhead_bold, color: text.text_heading, textAlign: 'center' },
    description: {
      ...typography.content_regular,
      marginBottom: 8,
      color: text.text_body,
      textAlign: 'center',
    },
  });

/*
 * Lists the hospital's profiles and lets the user link them to the family or decline. `useLinking`
 * holds the selection, the relationships, the consent and the errors, and each `ProfileCard` reads
 * and changes them through the same `linking` object. Pressing the link button asks the hook to
 * link. If something is missing, the page scrolls to the part that needs attention.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { LiveView } from '@/components/visibility/LiveView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CONSENT, useLinking, type LinkingOptions } from '../logic/useLinking';
import { ProfileCard } from './ProfileCard';

/**
 * The texts differ by caller, while the inherited options go to `useLinking` unchanged.
 */
interface Props extends LinkingOptions {
  /**
   * Shown in the header. The heading above the list is chosen here, by the number of profiles.
   */
  title: string;
  /**
   * The title of the button that links the selected profiles.
   */
  linkTitle: string;
  /** The title of the button for users who find no relative in the list. */
  declineTitle: string;
}

/** Asks which of the people in the hospital's records belong to the family. */
export function LinkProfiles({ title, linkTitle, declineTitle, ...options }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // One instance for the whole page, so the cards, the consent box and the buttons agree on the
  // selection and on whether a request is pending.
  const linking = useLinking(options);
  // Lets `link` move the page to an error that may be out of view.
  const scroll = useRef<ScrollViewInstance>(null);
  function link() {
    // Returns what is still missing, or something falsy if there is nothing to point out.
    const missing = linking.link();
    // The consent box is the last item, so its error is found at the end. Anything else that is
    // missing, such as a choice, sends the user back to the top, near the message and the cards.
    if (missing === CONSENT) scroll.current?.scrollToEnd();
    else if (missing) scroll.current?.scrollTo({ y: 0 });
  }
  // `scrolls` is off because the page brings its own `ScrollView`, whose ref `link` needs. Both
  // footer buttons are disabled while a request is pending, so the user can't link twice or
  // decline halfway through.
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={title} handleNavigation={goBackOrHome} />}
      footer={
        <>
          <SubmitButton titleText={linkTitle} disabled={linking.isPending} onPressSubmit={link} />
          <Press
            disabled={linking.isPending}
            onPress={linking.decline}
            pressedOpacity={0.6}
            style={styles.decline}
          >
            <Text style={styles.declineText}>{declineTitle}</Text>
          </Press>
        </>
      }
    >
      <ScrollView ref={scroll} contentContainerStyle={styles.content}>
        <Graphic source={ProfileImages.NO_FAMILY_MEMBER} style={styles.picture} />
        <Text accessibilityRole="header" style={styles.title}>
          {linking.isSingle
            ? t('FamilyMembers.SingleProfileFound')
            : t('FamilyMembers.ProfilesFound', { value: options.hospitalProfiles.length })}
        </Text>
        <Text style={styles.description}>
          {t(
            linking.isSingle
              ? 'FamilyMembers.SingleProfileLinkedDesc'
              : 'FamilyMembers.MultipleProfileLinkedDesc',
          )}
        </Text>
        {linking.choiceError && (
          <LiveView style={styles.fault}>
            <Graphic source={CommonImages.INFO_RED} style={styles.faultIcon} />
            <Text style={styles.faultText}>{linking.choiceError}</Text>
          </LiveView>
        )}
        <SensitiveView>
          <View style={styles.cards}>
            {options.hospitalProfiles.map(person => (
              <ProfileCard key={person.hisSystemId} person={person} linking={linking} />
            ))}
          </View>
        </SensitiveView>
        <CheckBoxRow
          label={t('CompleteProfile.TermCondition')}
          isOn={linking.hasConsented}
          onChange={linking.setHasConsented}
          error={linking.consentError}
        />
      </ScrollView>
    </Screen>
  );
}

/**
 * A function of the theme, so the colours and fonts follow the current one.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 12, padding: 16 },
    picture: { width: 156, height: 120, alignSelf: 'center' },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    fault: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    faultIcon: { width: 20, height: 20 },
    faultText: { ...typography.content_semibold, flex: 1, color: text.caution_action },
    cards: { gap: 12, marginTop: 4 },
    decline: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    declineText: { ...typography.subhead_bold, color: text.action, textAlign: 'center' },
  });

import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets, type EdgeInsets } from 'react-native-safe-area-context';
import { isRoute } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { floatingShadow } from '@/base/theme/shadows';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { HelpPopUpContainer } from '@/components/headers/HelpPopup';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { SignInStep } from '../logic/useSignInStep';
import { LinkLine } from './LinkLine';
import { LoginJourneyBackground } from './LoginJourneyBackground';

const { BACK, HELP, SHEET, TITLE } = ZekoAutomationIds.LOGIN_JOURNEY;

interface Props {
  step: SignInStep;
  title: string;
  /** Shows an arrow beside the title that returns to the previous step. */
  hasBack?: boolean;
  /** What the help link at the end opens. Without this, there is no help link. */
  help?: 'centre' | 'popup';
  /** Called before help opens. */
  onHelp?: () => void;
  /** Called by the close button. By default, this button closes the sign-in. */
  onCross?: () => void;
  children: ReactNode;
}

/** The sheet with the content of each step of the sign-in. Session recordings hide it, since it has personal data. */
export function LoginSheet({ step, title, hasBack, help, children, ...rest }: Props) {
  const t = useText();
  const styles = LoginScreenStyles(useTokenizedTheme(), useSafeAreaInsets());
  const [isHelpShown, setIsHelpShown] = useState(false);

  function openHelp() {
    rest.onHelp?.();
    if (help === 'centre' && isRoute('HelpCenterView')) step.open('HelpCenterView');
    else setIsHelpShown(true);
  }

  return (
    <LoginJourneyBackground onCross={rest.onCross ?? step.close}>
      <SensitiveView style={styles.sheet} {...renderAutomationIDs(SHEET)}>
        <View style={styles.heading}>
          {hasBack && (
            <Press
              onPress={step.goBack}
              pressedOpacity={0.6}
              accessibilityLabel={t('Header.back')}
              {...renderAutomationIDs(BACK)}
            >
              <Graphic source={isRTL() ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT} />
            </Press>
          )}
          <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(TITLE)}>
            {title}
          </Text>
        </View>
        {children}
        {help && (
          <LinkLine
            text={t('LoginFlow.forAssistance')}
            link={t('LoginFlow.visitHelpCenter')}
            onPress={openHelp}
            {...renderAutomationIDs(HELP)}
          />
        )}
        {isHelpShown && <HelpPopUpContainer handleHelpClick={() => setIsHelpShown(false)} />}
      </SensitiveView>
    </LoginJourneyBackground>
  );
}

const LoginScreenStyles = (
  { surface, text, typography }: TokenizedTheme,
  { bottom }: Pick<EdgeInsets, 'bottom'>,
) =>
  StyleSheet.create({
    sheet: {
      gap: 16,
      paddingTop: 24,
      paddingHorizontal: 20,
      paddingBottom: bottom + 24,
      borderTopStartRadius: 24,
      borderTopEndRadius: 24,
      backgroundColor: surface.surface_card,
      boxShadow: floatingShadow,
    },
    heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    title: { ...typography.large_title_bold, flex: 1, color: text.text_heading },
  });

import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isGuestUserSelector } from '@/base/store/slices/session';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Sky } from '@/components/images/Sky';
import { visuallyHidden } from '@/components/visibility/visuallyHidden';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import {
  capitalizeWords,
  determineDayPhase,
  getGreetingHeaderBgImage,
  greetingHeaderHeight,
} from '../logic/dayPhases';
import { useDayRange } from '../logic/useDayRange';

const SKY_HEIGHT = 220;
/** Higher, since guests have a button at the lower edge, and the sun has to be visible above it. */
const GUEST_SKY_HEIGHT = 310;

/** Greets the user by name and by the time of day, with a matching sky. */
export function GreetingHeader({ action, children }: { action?: ReactNode; children?: ReactNode }) {
  const t = useText();
  const range = useDayRange();
  const phase = determineDayPhase(range);
  const name = useSelector(accountHolderFirstName);
  const isGuest = useSelector(isGuestUserSelector()) === true;
  const styles = Styles(useTokenizedTheme(), phase === 'night');
  return (
    <View style={styles.header}>
      {/* This heading names the browser's window, and is where a screen reader begins. */}
      <Text accessibilityRole="header" style={visuallyHidden}>
        {t('Home.tab')}
      </Text>
      <Sky picture={getGreetingHeaderBgImage(phase)} height={isGuest ? GUEST_SKY_HEIGHT : SKY_HEIGHT} />
      <View style={styles.top}>
        <View style={styles.texts}>
          <Text style={styles.greeting} {...renderAutomationIDs(CommonAutomationIds.HOMEPAGE.GREETINGS)}>
            {capitalizeWords(range?.phase ?? '')}
          </Text>
          {!!name && (
            <SensitiveView {...renderAutomationIDs(CommonAutomationIds.HOMEPAGE.USERNAME)}>
              <Text
                accessibilityRole="header"
                style={styles.name}
                {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME)}
              >
                {name}
              </Text>
            </SensitiveView>
          )}
        </View>
        {action}
      </View>
      {children}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme, isNight: boolean) => {
  const colour = { color: isNight ? text.button_action : text.text_heading };
  return StyleSheet.create({
    header: { minHeight: greetingHeaderHeight, gap: 4, padding: 20, zIndex: 1 },
    top: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    texts: { flex: 1, gap: 4 },
    greeting: { ...typography.content_semibold, ...colour },
    name: { ...typography.title_bold, ...colour },
  });
};

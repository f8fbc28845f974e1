import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getConfigValueByLang, getDataFromConfig } from '@/base/helpers/appConfig';
import { getCurrentTime } from '@/base/helpers/dayTimes';
import {
  capitalizeWords,
  config_dayTimePhases,
  dayRanges,
  determineDayPhase,
  getGreetingHeaderBgImage,
  getRangeDetails,
  greetingHeaderHeight,
} from '../logic/dayPhases';
import { useByTheClock } from '@/base/navigation/useByTheClock';
import type { RootState } from '@/base/store/state';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Graphic } from '@/components/images/Graphic';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

const MINUTE_MS = 60_000;
const SKY = 220;

/** Greets by name and by the hour, under the sky of that hour. */
export function GreetingHeader({ action, children }: { action?: ReactNode; children?: ReactNode }) {
  const ranges = getDataFromConfig(useSelector(appConfigSelector), config_dayTimePhases);
  const range = getRangeDetails(
    useByTheClock(getCurrentTime, MINUTE_MS),
    dayRanges(getConfigValueByLang(ranges)),
  );
  const phase = determineDayPhase(range);
  const name = useSelector((state: RootState) => state.userReducer.loggedInUser.name);
  const { width } = useWindowDimensions();
  const styles = Styles(useTokenizedTheme(), phase === 'night');
  return (
    <View style={styles.header}>
      <View style={[styles.sky, isRTL() && styles.mirrored]}>
        <Graphic source={getGreetingHeaderBgImage(phase)} style={{ width, height: SKY }} />
      </View>
      <View style={styles.top}>
        <View style={styles.words}>
          <Text style={styles.greeting} {...renderAutomationIDs(CommonAutomationIds.HOMEPAGE.GREETINGS)}>
            {capitalizeWords(range?.phase ?? '')}
          </Text>
          {!!name && (
            <SensitiveView>
              <Text
                accessibilityRole="header"
                style={styles.name}
                {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME)}
              >
                {name.split(' ')[0]}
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
    header: { minHeight: greetingHeaderHeight, gap: 4, padding: 20, overflow: 'hidden' },
    // The ground stays at the lower edge, however high the header grows.
    sky: { position: 'absolute', start: 0, bottom: 0 },
    // The sun stands where no words are.
    mirrored: { transform: [{ scaleX: -1 }] },
    top: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    words: { flex: 1, gap: 4 },
    greeting: { ...typography.content_semibold, ...colour },
    name: { ...typography.title_bold, ...colour },
  });
};

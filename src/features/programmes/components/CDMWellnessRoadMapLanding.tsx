/*
 * Draws the roadmap for one member from two sources. The service cards come from the app
 * configuration in the Redux store, while the heading, the description and the support number come
 * from the care plan that is requested for `userId`. A failed request is turned into an empty
 * plan, so the screen keeps its cards and only loses the parts that the plan fills.
 */
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { cdmServices, type CarePlan } from '../data/programme';
import { ServiceCards } from '../shared/ServiceCards';
import { getProgrammeServices } from '../shared/services';
import { SupportLine } from './SupportLine';

async function readCarePlan(userId: string): Promise<CarePlan> {
  try {
    // The `await` is needed: with a bare `return`, a rejected request would leave the function
    // without passing through the `catch` below.
    return await sendRequest(cdmServices, { params: { userId } });
  } catch (error) {
    // The services come from the configuration, so show them anyway.
    errorToast(error);
    // With an empty plan, the title falls back to the welcome text, the description is left out
    // and `SupportLine` draws nothing.
    return {};
  }
}

/** The roadmap of a new member: what the programme offers. */
export function CDMWellnessRoadMapLanding({ userId, name }: { userId: string; name: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const configuration = useSelector(appConfigSelector);
  // As long as there is no data, the empty object keeps the destructuring from throwing, and both
  // values are undefined.
  const { header, supportNumber } = useQuery(userId, readCarePlan).data ?? {};
  return (
    <>
      {!!name && (
        <SensitiveView>
          <Text style={styles.name}>{t('CareProgramme.hello', { name })}</Text>
        </SensitiveView>
      )}
      <Text accessibilityRole="header" style={styles.title}>
        {preventLineBreaks(header?.title1) || t('CareProgramme.welcome')}
      </Text>
      {!!header?.des && <Text style={styles.text}>{preventLineBreaks(header.des)}</Text>}
      <ServiceCards services={getProgrammeServices(configuration, 'cdmCarePlanScreen')} />
      <SupportLine number={supportNumber} />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    name: { ...typography.subhead_regular, color: text.text_body },
    title: { ...typography.large_title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
  });

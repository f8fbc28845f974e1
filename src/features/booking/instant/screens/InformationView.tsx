import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsInstantContinue, analyticsInstantError } from '@/base/analytics/events/instantDoctor';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { InstantGpAutomationIds } from '@/components/automation/instantGpIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import { serverNow } from '@/server/network/clock';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { BookingFailures } from '../../components/BookingFailures';
import { Obstacles } from '../../components/Obstacles';
import { PatientChoice } from '../../components/PatientChoice';
import { useVisitCheckout } from '../../logic/useVisitCheckout';
import { modeOf } from '../../shared/modes';
import { proposedBy } from '../../shared/soonestVisit';
import { Guide } from '../components/Guide';
import {
  getInformationContent,
  getInstantGpDoctor,
  type InstantDoctors,
} from '@/features/doctors/data/instantDoctor';
import { askWhether, callsAhead } from '../logic/callAhead';
import { generalPractice, instantWay, useInstantDoctor } from '../logic/useInstantDoctor';

const ids = InstantGpAutomationIds.INFORMATIONVIEW;
const HOUR_MS = 60 * 60_000;

/** The first page of an instant visit: explains it, and finds the doctor who is free now. */
export function InformationView({ route: { params } }: ScreenProps<'InformationView'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate, isFocused } = useNavigation();
  const { person, wanted } = useInstantDoctor(params.profileId);
  const profileId = person.patient?.id;
  const checkout = useVisitCheckout(instantWay, {
    profile: person.profile,
    choose: person.choose,
    onTaken: () => isFocused() && navigate('InstantGP', { profileId }),
  });
  function failed() {
    analyticsInstantError();
    // Says so if it is the network. What the search says of itself helps nobody.
    errorToast(undefined);
  }
  // If the guide can't be read, the visit can still be booked.
  const guide = useQuery({}, () => sendRequest(getInformationContent));
  useEffect(() => {
    if (guide.error && isFocused()) errorToast(guide.error);
  }, [guide.error]);

  const programme = useProgrammeCheckout(profileId);

  /** To the care programme's own checkout, or to the doctor who was found. */
  async function goOn(answer?: InstantDoctors) {
    // If the user has left the screen meanwhile, no other one opens.
    if (!isFocused()) return;
    if (programme.open) return programme.open();
    if (!answer) return failed();
    const proposed = proposedBy(answer);
    analyticsInstantContinue(answer.data?.[0], GA_SCREEN_VIEW.INSTANT_GP_INFORMATION, params.referrerPage);
    if (answer.instantGpAvailable && proposed && !person.isGuest && !person.needsCompleting)
      return checkout.open(proposed.visit);
    navigate('InstantGP', { doctorInformationData: answer, profileId });
  }

  const act = useMutation(async () => {
    if (!isFocused()) return;
    // The programme's checkout has a doctor already.
    const doctor = programme.open
      ? Promise.resolve(undefined)
      : sendRequest(getInstantGpDoctor, { params: wanted }).catch(() => undefined);
    const [calls, answer] = await Promise.all([callsAhead(profileId, doctor), doctor]);
    // Whoever has a call soon, or before this doctor, may have come here for that one.
    const nextFree = answer && proposedBy(answer)?.visit.slot.startTime;
    const soon = Math.max(Date.parse(nextFree ?? '') || 0, serverNow() + HOUR_MS);
    const call = isFocused() && calls.find(({ start }) => Date.parse(start) < soon);
    return call ? askWhether(call, nextFree, () => void goOn(answer)) : goOn(answer);
  }, 'covering');

  // A press waits for the care programme's answer, since its members pay nothing.
  const [isPressed, setIsPressed] = useState(false);
  useEffect(() => {
    if (isPressed && !programme.isLoading) void act.mutate().finally(() => setIsPressed(false));
  }, [isPressed, programme.isLoading]);

  return (
    <BookingFailures failure={checkout.failure} booking={{ mode: modeOf('Online'), person }} next={checkout}>
      <Screen
        automation={ids.SAFE_AREA_VIEW}
        style={styles.content}
        header={
          <WithIconsContainer
            title={t('InstantGP.title')}
            handleNavigation={goBackOrHome}
            backAutomation={ids.Instant_GP_BACK_BUTTON}
          />
        }
        footer={
          <>
            {!person.needsCompleting && <Obstacles booking={{ person }} next={checkout} />}
            <ThemedSubmitButton
              title={t('InstantGP.continue')}
              textAutomationID={renderAutomationIDs(ids.IInstant_GP_SUBMIT_BUTTON)}
              disabled={!!person.obstacle}
              isBusy={isPressed || act.isPending || checkout.isOpening}
              onPress={() => setIsPressed(true)}
            />
          </>
        }
      >
        <Text style={styles.lead}>{t('InstantGP.lead')}</Text>
        <PatientChoice
          person={person}
          speciality={generalPractice}
          onChange={() => {
            setIsPressed(false);
            checkout.closeFailure();
          }}
        />
        <Guide {...guide.data} />
      </Screen>
    </BookingFailures>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 20 },
    lead: { ...typography.title_bold, color: text.text_heading },
  });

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
import {
  getInformationContent,
  getInstantGpDoctor,
  type InstantDoctors,
} from '@/features/doctors/data/instantDoctor';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { BookingFailures } from '../../components/BookingFailures';
import { Obstacles } from '../../components/Obstacles';
import { PatientChoice } from '../../components/PatientChoice';
import { useVisitCheckout } from '../../logic/useVisitCheckout';
import { toMode } from '../../shared/modes';
import { findProposedDoctor } from '../../shared/soonestVisit';
import { Guide } from '../components/Guide';
import { askAboutCall, findUpcomingCalls } from '../logic/upcomingCalls';
import { generalPractice, instantBookingVariant, useInstantDoctor } from '../logic/useInstantDoctor';

const ids = InstantGpAutomationIds.INFORMATIONVIEW;
const HOUR_MS = 60 * 60_000;

/** The first page of an instant visit: explains it, and finds the doctor who is free now. */
export function InformationView({ route: { params } }: ScreenProps<'InformationView'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate, isFocused } = useNavigation();
  const { person, searchParams } = useInstantDoctor(params.profileId);
  const profileId = person.patient?.id;
  const checkout = useVisitCheckout(instantBookingVariant, {
    profile: person.profile,
    choose: person.choose,
    onTaken: () => isFocused() && navigate('InstantGP', { profileId }),
  });
  function handleFailedSearch() {
    analyticsInstantError();
    // This explains the error if the network is the cause. The service's own message wouldn't help the user.
    errorToast(undefined);
  }
  // If the guide can't be read, the visit can still be booked.
  const guide = useQuery({}, () => sendRequest(getInformationContent));
  useEffect(() => {
    if (guide.error && isFocused()) errorToast(guide.error);
  }, [guide.error]);

  const programme = useProgrammeCheckout(profileId);

  /** Opens the care programme's own checkout, or continues with the doctor who was found. */
  async function continueBooking(answer?: InstantDoctors) {
    // If the user has left the screen in the meantime, no other screen opens.
    if (!isFocused()) return;
    if (programme.open) return programme.open();
    if (!answer) return handleFailedSearch();
    const proposed = findProposedDoctor(answer);
    analyticsInstantContinue(answer.data?.[0], GA_SCREEN_VIEW.INSTANT_GP_INFORMATION, params.referrerPage);
    if (answer.instantGpAvailable && proposed && !person.isGuest && !person.needsCompleting)
      return checkout.open(proposed.visit);
    navigate('InstantGP', { doctorInformationData: answer, profileId });
  }

  const mutation = useMutation(async () => {
    if (!isFocused()) return;
    // The care programme's checkout already has a doctor.
    const doctor = programme.open
      ? Promise.resolve(undefined)
      : sendRequest(getInstantGpDoctor, { params: searchParams }).catch(() => undefined);
    const [calls, answer] = await Promise.all([findUpcomingCalls(profileId, doctor), doctor]);
    // A patient who has a call soon, or before this doctor is free, may have opened this screen for that call.
    const nextFree = answer && findProposedDoctor(answer)?.visit.slot.startTime;
    const soon = Math.max(Date.parse(nextFree ?? '') || 0, serverNow() + HOUR_MS);
    const call = isFocused() && calls.find(({ start }) => Date.parse(start) < soon);
    return call ? askAboutCall(call, nextFree, () => void continueBooking(answer)) : continueBooking(answer);
  }, 'covering');

  // After a press, wait for the care programme's answer, because its members pay nothing.
  const [isPressed, setIsPressed] = useState(false);
  useEffect(() => {
    if (isPressed && !programme.isFetching) void mutation.mutateAsync().finally(() => setIsPressed(false));
  }, [isPressed, programme.isFetching]);

  return (
    <BookingFailures
      failure={checkout.failure}
      booking={{ mode: toMode('Online'), person }}
      nextStep={checkout}
    >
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
            {!person.needsCompleting && <Obstacles booking={{ person }} nextStep={checkout} />}
            <ThemedSubmitButton
              title={t('InstantGP.continue')}
              textAutomationID={renderAutomationIDs(ids.IInstant_GP_SUBMIT_BUTTON)}
              disabled={!!person.obstacle}
              isBusy={isPressed || mutation.isPending || checkout.isOpening}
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

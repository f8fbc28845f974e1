import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsBookLater, analyticsInstantContinue } from '@/base/analytics/events/instantDoctor';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { InstantGpAutomationIds } from '@/components/automation/instantGpIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { getInstantGpDoctor, type InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { BookingFailures } from '../../components/BookingFailures';
import { CompleteProfileButton } from '../../components/CompleteProfileButton';
import { DoctorCard } from '../../components/DoctorCard';
import { Obstacles } from '../../components/Obstacles';
import { PatientChoice } from '../../components/PatientChoice';
import { useGuestReturn } from '../../logic/useGuestReturn';
import { useRefetchPassedTimes } from '../../logic/useRefetchPassedTimes';
import { useVisitCheckout } from '../../logic/useVisitCheckout';
import { toMode } from '../../shared/modes';
import { NoVideoDoctors } from '../../shared/NoVideoDoctors';
import { findProposedDoctor } from '../../shared/soonestVisit';
import { Guide } from '../components/Guide';
import { forgetPausedConsultation, pauseConsultation } from '../logic/pausedConsultation';
import { generalPractice, instantBookingVariant, useInstantDoctor } from '../logic/useInstantDoctor';

const ids = InstantGpAutomationIds.INSTANTGPCONSULTATION;

/** The doctor who is offered, now or later. The list in the answer can also contain doctors who aren't offered. */
const findOfferedDoctor = (answer: InstantDoctors) =>
  answer.instantGpAvailable || (answer.instantGPDoctor && !answer.instantGPAvailable)
    ? findProposedDoctor(answer)
    : undefined;

/** Shown if no doctor is free now: the doctor who is free next, and other ways to see a doctor. */
export function InstantGP({ route: { params } }: ScreenProps<'InstantGP'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const passedAnswer = params.doctorInformationData;
  const { person, searchParams } = useInstantDoctor(params.profileId);
  const query = useQuery(passedAnswer ? null : searchParams, request =>
    sendRequest(getInstantGpDoctor, { params: request }),
  );
  /** Searches again, and forgets the doctor with whom the screen was opened. */
  function searchAgain() {
    navigation.setParams({ doctorInformationData: undefined });
    query.refetch();
  }
  const { profile, choose } = person;
  const checkout = useVisitCheckout(instantBookingVariant, { profile, choose, onTaken: searchAgain });
  // If no doctor is free, this message and the button for other doctors stay visible until there is a new answer.
  const [emptyAnswer] = useState(passedAnswer && !findOfferedDoctor(passedAnswer) ? passedAnswer : undefined);
  const answer = passedAnswer ?? query.data ?? emptyAnswer;
  const proposed = answer && findOfferedDoctor(answer);
  useRefetchPassedTimes(proposed ? [proposed.visit.slot.startTime] : [], searchAgain);
  useGuestReturn(forgetPausedConsultation);

  function continueBooking() {
    analyticsInstantContinue(
      answer?.data?.[0],
      GA_SCREEN_VIEW.INSTANTGP_CONSULTATION,
      GA_SCREEN_VIEW.INSTANT_GP_INFORMATION,
    );
    if (!person.isGuest) return void checkout.open(proposed!.visit);
    pauseConsultation();
    void signInWithBiometrics({
      navigation,
      referrerPage: 'InstantGP',
      source: INITIATION_SOURCES.INSTANT_GP_INFORMATION,
      isFromBooking: true,
    });
  }
  function openOtherDoctors() {
    analyticsBookLater();
    navigation.navigate('DoctorListing', {
      // If no general practitioner is free, other doctors may be.
      title: proposed && generalPractice.primarySpeciality,
      isFromSpeciality: true,
      profileId: person.patient?.id,
    });
  }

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
            backAutomation={ids.Instant_GP_CONSULTATION_BACK_BUTTON}
          />
        }
        footer={
          answer && (
            <>
              {proposed && <Obstacles booking={{ person }} nextStep={checkout} />}
              {proposed &&
                (person.needsCompleting ? (
                  <CompleteProfileButton person={person} referrer="InstantGP Intermediate" />
                ) : (
                  <ThemedSubmitButton
                    title={t('InstantGP.continue')}
                    textAutomationID={renderAutomationIDs(
                      answer.instantGpAvailable
                        ? ids.Instant_GP_CONTINUE_BUTTON
                        : ids.Instant_GP_STILL_PROCEED_BUTTON,
                    )}
                    disabled={!!person.obstacle || checkout.isOpening}
                    onPress={continueBooking}
                  />
                ))}
              {!(proposed && answer.instantGpAvailable) && (
                <ThemedSubmitButton
                  type={proposed && 'secondary_L'}
                  title={t('InstantGP.exploreOthersGPList')}
                  textAutomationID={renderAutomationIDs(ids.Instant_GP_EXPLORE_LIST_BUTTON)}
                  onPress={openOtherDoctors}
                />
              )}
            </>
          )
        }
      >
        <QueryBody query={{ ...query, data: answer }}>
          {({ instantGpAvailable }) =>
            proposed ? (
              <>
                <Text style={styles.lead}>
                  {t(instantGpAvailable ? 'InstantGP.isFree' : 'InstantGP.isFreeLater')}
                </Text>
                <DoctorCard {...proposed} />
                <PatientChoice
                  person={person}
                  speciality={generalPractice}
                  onChange={checkout.closeFailure}
                />
              </>
            ) : (
              <NoVideoDoctors />
            )
          }
        </QueryBody>
        {!answer?.instantGpAvailable && <Guide />}
        <BiometricOffer />
      </Screen>
    </BookingFailures>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 20 },
    lead: { ...typography.subhead_bold, color: text.text_heading },
  });

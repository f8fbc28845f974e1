import { analyticsBookLater, analyticsInstantContinue } from '@/base/analytics/events/instantDoctor';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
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
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { BookingFailures } from '../../components/BookingFailures';
import { CompleteProfileButton } from '../../components/CompleteProfileButton';
import { Obstacles } from '../../components/Obstacles';
import { PatientChoice } from '../../components/PatientChoice';
import { DoctorCard } from '../../components/DoctorCard';
import { useGuestReturn } from '../../logic/useGuestReturn';
import { useTimesAhead } from '../../logic/useTimesAhead';
import { useVisitCheckout } from '../../logic/useVisitCheckout';
import { modeOf } from '../../shared/modes';
import { NobodyByVideo } from '../../shared/NobodyByVideo';
import { proposedBy } from '../../shared/soonestVisit';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { Guide } from '../components/Guide';
import { forgetConsultation, leaveConsultation } from '../logic/leftConsultation';
import { generalPractice, instantWay, useInstantDoctor } from '../logic/useInstantDoctor';

const ids = InstantGpAutomationIds.INSTANTGPCONSULTATION;

/** Shown when nobody is free now: the doctor who is free next, and other ways to see one. */
export function InstantGP({ route: { params } }: ScreenProps<'InstantGP'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const given = params.doctorInformationData;
  const { person, wanted } = useInstantDoctor(params.profileId);
  const read = useQuery(given ? null : wanted, query => sendRequest(getInstantGpDoctor, { params: query }));
  /** Also lets go of the doctor with whom the page was opened. */
  function findAgain() {
    navigation.setParams({ doctorInformationData: undefined });
    read.refetch();
  }
  const { profile, choose } = person;
  const checkout = useVisitCheckout(instantWay, { profile, choose, onTaken: findAgain });
  // That nobody is free stands there, with the way to others, until there is another answer.
  const [nobody] = useState(given && !proposedBy(given) ? given : undefined);
  const answer = given ?? read.data ?? nobody;
  const proposed = answer && proposedBy(answer);
  useTimesAhead(proposed ? [proposed.visit.slot.startTime] : [], findAgain);
  useGuestReturn(forgetConsultation);

  function goOn() {
    analyticsInstantContinue(
      answer?.data?.[0],
      GA_SCREEN_VIEW.INSTANTGP_CONSULTATION,
      GA_SCREEN_VIEW.INSTANT_GP_INFORMATION,
    );
    if (!person.isGuest) return void checkout.open(proposed!.visit);
    leaveConsultation();
    void signInWithBiometrics({ navigation, referrerPage: 'InstantGP', isFromBooking: true });
  }
  function seeOthers() {
    analyticsBookLater();
    navigation.navigate('DoctorListing', {
      // Where no general practitioner is free, others may be.
      title: proposed && generalPractice.primarySpeciality,
      isFromSpeciality: true,
      profileId: person.patient?.id,
    });
  }

  return (
    <BookingFailures failure={checkout.failure} booking={{ mode: modeOf('Online'), person }} next={checkout}>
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
              {proposed && <Obstacles booking={{ person }} next={checkout} />}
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
                    onPress={goOn}
                  />
                ))}
              {!(proposed && answer.instantGpAvailable) && (
                <ThemedSubmitButton
                  type={proposed && 'secondary_L'}
                  title={t('InstantGP.exploreOthersGPList')}
                  textAutomationID={renderAutomationIDs(ids.Instant_GP_EXPLORE_LIST_BUTTON)}
                  onPress={seeOthers}
                />
              )}
            </>
          )
        }
      >
        <QueryBody query={{ ...read, data: answer }}>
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
              <NobodyByVideo />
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

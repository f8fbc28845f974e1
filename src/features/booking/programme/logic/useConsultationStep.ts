import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { PAYER_TYPE } from '@/base/constants/payments';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { errorToast, informationToast } from '@/server/network/toasts';
import { feeOf } from '../../checkout/logic/fee';
import type { PreviousStep } from '../../checkout/logic/params';
import { reportInstantRefusal } from '../../checkout/logic/refusalReports';
import { useOpenPrice } from '../../checkout/logic/useOpenPrice';
import { useUnpaidBookingNotice } from '../../checkout/logic/useUnpaidBookingNotice';
import { bookingFailure, type BookingFailure } from '../../shared/bookingFailure';
import { checkoutParams } from '../../shared/checkoutParams';
import { toChoice } from '../../shared/toChoice';
import type { ProgrammeParams } from './params';
import { reportCharges, reportChoice, reportContinue } from './reports';
import { usePricedConsultation } from './usePricedConsultation';

/**
 * The first step of the programme's checkout: finds a doctor and the price, and opens the second step. If the booking
 * fails there, this step is shown again.
 */
export function useConsultationStep(params: ProgrammeParams) {
  const navigation = useNavigation();
  const [failure, setFailure] = useState<BookingFailure>();
  const setUnpaidVisit = useUnpaidBookingNotice();

  function findAnotherDoctor() {
    informationToast(getLocalizedText('Checkout.DODDoctorChangeError'));
    restart();
  }

  /** Handles an error of the booking or, without `method`, of the request for its price. */
  function handleRefusal(error: unknown, method?: string) {
    const refusal = bookingFailure(error);
    const request = {
      clinic: visit?.clinic,
      charges,
      patient: profile?.resource,
      payer: PAYER_TYPE.INSURANCE,
    };
    reportInstantRefusal(request, error, method);
    if (refusal && ['referral', 'conflict', 'appointment'].includes(refusal.kind)) setFailure(refusal);
    // Before the user has tried to book, search again only once: the service may keep proposing a time that is taken.
    else if (refusal?.kind === 'slot' && (method || consultation.isFirstRound)) findAnotherDoctor();
    // If the patient can't be seen yet, `profileMessage` already says so.
    else if (method || !profileMessage) errorToast(error);
  }

  useEffect(() => {
    refreshProfiles({ showLoader: false }).catch(errorToast);
  }, []);
  const consultation = usePricedConsultation(params, {
    onPriced(priced) {
      setFailure(undefined);
      reportCharges(reportedConsultation, priced);
    },
    onRefused: error => handleRefusal(error),
  });
  const { profile, visit, card, charges, price, basics, restart } = consultation;
  const reportedConsultation = { params, visit, card, charges };
  const profileMessage = statusMessage(profile?.resource);

  const booking =
    visit &&
    profile &&
    charges &&
    checkoutParams(
      {
        doctor: visit.doctor,
        mode: visit.mode,
        bookedClinic: visit.clinic,
        insurance: { cards: consultation.cards, card },
      },
      {
        appointment: charges,
        chosenTime: toChoice(visit, consultation.isCovered),
        profile,
        payerType: PAYER_TYPE.INSURANCE.key,
        isReferral: consultation.isReferral,
        paysThemselves: false,
      },
    );
  const onProfileCompleted = useScreenCallback('profile', () => restart());
  const updateIdentity = () =>
    navigation.navigate('VelmoHealthProfile', {
      userId: profile?.resource.id,
      isFromBookAppointment: true,
      screenTitle: 'Update ID',
      referrer_page: 'Velmo DOD Checkout',
      refreshWhenCompletedProfile: onProfileCompleted,
    });

  function openSecondStep() {
    setFailure(undefined);
    reportContinue(reportedConsultation);
    const previousStep: PreviousStep = {
      bookedAppointment: consultation.bookedAppointment,
      setBookedAppointment: consultation.setBookedAppointment,
      setUnpaidVisit,
      handleFailure: (method, error) => (error ? handleRefusal(error, method) : findAnotherDoctor()),
      updateIdentity,
    };
    const nextParams = {
      ...params,
      ...booking!,
      profileMessage,
      isInstantGP: true,
      consultationStep: 2,
      previousStep,
    };
    navigation.dispatch(StackActions.push('CDMInstantGPCheckout', nextParams));
  }

  const isFeeOpen = useOpenPrice({ ...price, charges });
  const isPriced = !basics.isFetching && !price.isFetching;
  return {
    ...consultation,
    basics: { ...basics, refetch: restart },
    warning: { idExpired: booking?.idExpired, message: booking?.strWarningMessage, profileMessage },
    updateIdentity,
    /** The price couldn't be read. */
    isUnpriced: isPriced && !!price.error,
    isFeeOpen,
    canContinue: isPriced && !!booking && feeOf(charges) !== undefined,
    openSecondStep,
    changeCard: () =>
      navigation.navigate('SelectInsuranceProvider', {
        selectedInsurance: card,
        allUserInsurance: consultation.cards,
        from: getLocalizedText('BookAppointment.BookAppointmentHeader'),
        onInsuranceSelect(newCard) {
          reportChoice({ ...reportedConsultation, card: newCard });
          consultation.chooseCard(newCard);
        },
      }),
    failure,
    closeFailure: () => setFailure(undefined),
    haveReferral() {
      setFailure(undefined);
      consultation.haveReferral();
    },
  };
}

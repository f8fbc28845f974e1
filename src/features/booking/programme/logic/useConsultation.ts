import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { PAYER_TYPE } from '@/base/constants/payments';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { bookingFailure, type BookingFailure } from '../../shared/bookingFailure';
import { checkoutParams } from '../../shared/checkoutParams';
import { toChoice } from '../../shared/toChoice';
import { errorToast, informationToast } from '@/server/network/toasts';
import { feeOf } from '../../checkout/logic/fee';
import type { StepBefore } from '../../checkout/logic/params';
import { reportInstantRefusal } from '../../checkout/logic/refusalReports';
import { useStanding } from '../../checkout/logic/useStanding';
import type { ProgrammeParams } from './params';
import { reportCharges, reportChoice, reportContinue } from './reports';
import { usePricedConsultation } from './usePricedConsultation';

/**
 * The first step of the programme's checkout: finds a doctor and the price, and opens the second step. If the booking
 * fails there, it returns to this one.
 */
export function useConsultation(params: ProgrammeParams) {
  const navigation = useNavigation();
  const [failure, setFailure] = useState<BookingFailure>();
  const stands = useStanding();

  function findAnotherDoctor() {
    informationToast(getLocalizedText('Checkout.DODDoctorChangeError'));
    beginAnew();
  }

  /** Deals with an error of the booking, or of the request for the price if there is no `method`. */
  function refuse(error: unknown, method?: string) {
    const refused = bookingFailure(error);
    const wanted = {
      clinic: visit?.clinic,
      charges,
      patient: profile?.resource,
      payer: PAYER_TYPE.INSURANCE,
    };
    reportInstantRefusal(wanted, error, method);
    if (refused && ['referral', 'conflict', 'appointment'].includes(refused.kind)) setFailure(refused);
    // Search again only once if no booking has been tried: the service may go on proposing a time that is taken.
    else if (refused?.kind === 'slot' && (method || consultation.isFirstRound)) findAnotherDoctor();
    // If the patient can't be seen yet, `profileMessage` already says so.
    else if (method || !profileMessage) errorToast(error);
  }

  useEffect(() => {
    refreshProfiles({ showLoader: false }).catch(errorToast);
  }, []);
  const consultation = usePricedConsultation(params, {
    onPriced(priced) {
      setFailure(undefined);
      reportCharges(about, priced);
    },
    onRefused: error => refuse(error),
  });
  const { profile, visit, card, charges, price, basics, beginAnew } = consultation;
  const about = { params, visit, card, charges };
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
        chosen: toChoice(visit, consultation.isCovered),
        profile,
        payerType: PAYER_TYPE.INSURANCE.key,
        isReferral: consultation.isReferral,
        paysThemselves: false,
      },
    );
  const askAgain = useScreenCallback('profile', () => beginAnew());
  const updateIdentity = () =>
    navigation.navigate('VelmoHealthProfile', {
      userId: profile?.resource.id,
      isFromBookAppointment: true,
      screenTitle: 'Update ID',
      referrer_page: 'Velmo DOD Checkout',
      refreshWhenCompletedProfile: askAgain,
    });

  function goOn() {
    setFailure(undefined);
    reportContinue(about);
    const stepBefore: StepBefore = {
      held: consultation.held,
      hold: consultation.hold,
      stands,
      refuse: (method, error) => (error ? refuse(error, method) : findAnotherDoctor()),
      updateIdentity,
    };
    const next = {
      ...params,
      ...booking!,
      profileMessage,
      isInstantGP: true,
      consultationStep: 2,
      stepBefore,
    };
    navigation.dispatch(StackActions.push('CDMInstantGPCheckout', next));
  }

  const isPriced = !basics.isLoading && !price.isLoading;
  return {
    ...consultation,
    basics: { ...basics, refetch: beginAnew },
    warning: { idExpired: booking?.idExpired, message: booking?.strWarningMessage, profileMessage },
    updateIdentity,
    /** The price couldn't be read. */
    isUnpriced: isPriced && !!price.error,
    /** The insurance hasn't said yet what it pays. */
    isFeeOpen: !!charges && feeOf(charges) === undefined,
    canContinue: isPriced && !!booking && feeOf(charges) !== undefined,
    goOn,
    changeCard: () =>
      navigation.navigate('SelectInsuranceProvider', {
        selectedInsurance: card,
        allUserInsurance: consultation.cards,
        from: getLocalizedText('BookAppointment.BookAppointmentHeader'),
        onInsuranceSelect(chosen) {
          reportChoice({ ...about, card: chosen });
          consultation.chooseCard(chosen);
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

import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { fbAnalyticsInitiateCheckoutTeleConsultation } from '@/base/analytics/socialEvents';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useBookingPatient } from '../../logic/useBookingPatient';
import type { DirectBookingVariant } from '../../logic/useVisitCheckout';
import { consultingFee } from '../../shared/consultingFee';

export const generalPractice = { primarySpeciality: 'General Medicine' };

export const instantBookingVariant: DirectBookingVariant = {
  checkout: 'DodCheckout',
  isInstantGP: true,
  onPriced: (_, appointment) =>
    fbAnalyticsInitiateCheckoutTeleConsultation(
      getLocalizedText('InstantGP.generalMedicine'),
      getLocalizedText('GaTeleconsultation.AED'),
      consultingFee(appointment),
    ),
  refusalSource: {
    screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
    booking_type: GA_APPOINTMENTS.INSTANT_BOOKING_TYPE,
  },
};

/** The patient of an instant visit, and the parameters of the search for a doctor. */
export function useInstantDoctor(profileId?: string) {
  const { lat, long } = useDistanceOrigin();
  const person = useBookingPatient(generalPractice, profileId);
  const status = getExtension(person.patient?.extension, 'status')?.toLowerCase();
  return {
    person,
    searchParams: { lat, lon: long, kycVerified: status === USER_PROFILE_STATUS.VERIFIED },
  };
}

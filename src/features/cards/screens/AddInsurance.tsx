/*
 * Connects the insurance form to a booking. The patient comes from the route if one was passed,
 * otherwise from the booking, and the new card goes back through the caller's
 * refreshInsuranceList.
 */
import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { InsuranceForm } from '../components/InsuranceForm';
import { useInsuranceForm } from '../logic/useInsuranceForm';

/** Adds an insurance for the patient of the current booking, and passes the card to the booking. */
export function AddInsurance({ route: { params } }: ScreenProps<'AddInsurance'>) {
  const navigation = useNavigation();
  const { selectedProfile, consultationType = '' } = params;
  const booking = usePatientToBookFor(selectedProfile?.resource.id);
  const patient = selectedProfile?.resource ?? booking.patient;
  const form = useInsuranceForm({
    patientId: patient?.id ?? '',
    reportedPage: params,
    extension: [
      { url: 'isBookingAppointment', valueBoolean: true },
      { url: 'isInPersonAppointment', valueBoolean: consultationType.toLowerCase() === 'in-person' },
    ],
    // The callback may already change the navigation stack, and the user may have left meanwhile.
    // The focus check keeps goBack from closing a different screen.
    onAdded(card) {
      params.refreshInsuranceList(card);
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  return <InsuranceForm form={form} patient={patient} pellioCategory={params.pellio_category} />;
}

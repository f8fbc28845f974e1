import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import { memberCalled, nextBookingFor, patientInUse } from '@/base/store/patient';
import { InsuranceForm } from '../components/InsuranceForm';
import { useInsuranceForm } from '../logic/useInsuranceForm';

/** Adds an insurance to the patient of a visit that is being booked, and hands it to the booking. */
export function AddInsurance({ route: { params } }: ScreenProps<'AddInsurance'>) {
  const navigation = useNavigation();
  const { selectedProfile, consultationType = '' } = params;
  const bookedFor = useSelector(nextBookingFor);
  const inUse = useSelector(patientInUse);
  const patientId = selectedProfile?.resource.id ?? bookedFor ?? inUse;
  const member = useSelector(memberCalled(patientId));
  const form = useInsuranceForm({
    patientId,
    at: params,
    extension: [
      { url: 'isBookingAppointment', valueBoolean: true },
      { url: 'isInPersonAppointment', valueBoolean: consultationType.toLowerCase() === 'in-person' },
    ],
    onAdded(card) {
      params.refreshInsuranceList(card);
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  return (
    <InsuranceForm
      form={form}
      patient={selectedProfile?.resource ?? member}
      pellioCategory={params.pellio_category}
    />
  );
}

import { useNavigation } from '@react-navigation/native';
import type { Appointment, Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import type { ScreenProps } from '@/base/navigation/routes';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { appointmentDetailsSelector } from '@/features/appointments/data/appointments';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { readVisitDoctor } from '../../logic/readVisitDoctor';
import { Checkout } from '../components/Checkout';
import { payNowParams } from '../logic/payNowParams';
import { payNowVariant } from '../logic/variants';

/** The checkout of an appointment that is booked but not paid. */
export function PayNow({ route: { params } }: ScreenProps<'Checkout'>) {
  const t = useText();
  const navigation = useNavigation();
  const lastBooked = useSelector(appointmentDetailsSelector());
  const appointmentData = [params?.appointmentData, lastBooked].find(visit => visit?.id) as Appointment;
  const actor = getParticipant(appointmentData, 'Patient');
  const patientId = actor?.reference;
  // The patient may have left the family in the meantime. Their visit can still be paid.
  const patient: Patient = useSelector(familyMemberById(patientId)) ?? {
    resourceType: 'Patient',
    id: patientId,
    name: [{ text: actor?.display }],
  };
  const insuranceId = getExtension(appointmentData?.extension, 'insuranceId');
  // If the card can't be read, the visit can still be paid.
  const card = useQuery(insuranceId ? { patient: patientId } : null, async query =>
    (await sendRequest(getPatientsAllInsurance, { params: query })).entry?.find(({ resource }) =>
      isSameId(resource.id, insuranceId),
    ),
  );
  // If somebody else gets the time in the meantime, the patient chooses another time of this doctor.
  const doctor = useQuery(appointmentData?.id ?? null, () => readVisitDoctor(appointmentData));
  if (doctor.data && !card.isFetching) {
    const checkoutParams = payNowParams(appointmentData, doctor.data, patient, card.data?.resource);
    return <Checkout variant={payNowVariant} params={checkoutParams} />;
  }
  return (
    <Screen
      header={
        <WithIconsContainer title={t('Checkout.CheckoutHeader')} handleNavigation={navigation.goBack} />
      }
    >
      <QueryBody query={{ ...doctor, isFetching: doctor.isFetching || card.isFetching }}>
        {() => null}
      </QueryBody>
    </Screen>
  );
}

import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { getCmsDoctorDetails } from '@/features/doctors/data/doctors';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { Checkout } from '../components/Checkout';
import { payNowParams } from '../logic/payNowParams';
import { actorIn } from '../logic/record';
import { payNow } from '../logic/variants';

/** The checkout of an appointment that stands and isn't paid yet. */
export function PayNow({ route: { params } }: ScreenProps<'Checkout'>) {
  const t = useText();
  const navigation = useNavigation();
  const { appointmentData } = params;
  const profiles = useSelector((state: RootState) => state.userReducer.loggedInUser.userProfileList);
  const patientId = actorIn(appointmentData, 'Patient')?.reference;
  const patient = profiles.find(({ resource }) => resource.id === patientId)?.resource;
  // Should its time be lost meanwhile, another one of this doctor takes its place.
  const doctor = useRead(actorIn(appointmentData, 'Practitioner')?.reference ?? null, async doctorId => {
    const { data } = await ask(getCmsDoctorDetails, { params: { doctorId } });
    return { ...data!.doctorDetails!.attributes!, id: doctorId };
  });
  if (doctor.data && patient)
    return <Checkout variant={payNow} params={payNowParams(appointmentData, doctor.data, patient)} />;
  return (
    <Screen
      header={
        <WithIconsContainer title={t('Checkout.CheckoutHeader')} handleNavigation={navigation.goBack} />
      }
    >
      <ReadBody read={doctor}>{() => null}</ReadBody>
    </Screen>
  );
}

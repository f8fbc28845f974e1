import { StackActions, useNavigation } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { LoadingBody, QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { readDoctor } from '@/features/doctors/shared/readDoctor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { isTransientError } from '@/server/network/send';
import { useLastData } from '@/server/network/useLastData';
import { useQuery } from '@/server/network/useQuery';
import { Booking } from '../components/Booking';

/** A doctor's page, with the choice of a time. */
export function DoctorBooking({ route: { params } }: ScreenProps<'DoctorBookAppointment'>) {
  const t = useText();
  const { lat, long } = useDistanceOrigin();
  const id = params.id ?? params.selectedDoctor?.id ?? '';
  const doctor = useQuery({ doctorId: id, lat, long }, readDoctor, 'doctor');
  const loadedDoctor = useLastData(doctor.data, id);
  const { dispatch } = useNavigation();
  const { previousDoctor, profileId } = params;
  const hasLeft =
    !!previousDoctor?.speciality && !loadedDoctor && !!doctor.error && !isTransientError(doctor.error);
  // A message may have opened another screen meanwhile, which must not be replaced.
  useWhileFocused(() => {
    if (!hasLeft) return;
    const { name, speciality } = previousDoctor;
    const list = { title: speciality, isFromSpeciality: true, profileId };
    dispatch(
      StackActions.replace('DoctorListing', { ...list, viaInActiveDoctor: true, inActiveDoctorName: name }),
    );
  }, hasLeft);
  // The key resets the state when a guest's choice is resumed.
  const key = `${params.cachingFlow} ${params.errorObj?.title}`;
  const previousScreen = params.previousScreen ?? params.referrerPage;
  if (loadedDoctor)
    return <Booking key={key} doctor={loadedDoctor} params={{ ...params, id, previousScreen }} />;
  return (
    <Screen
      header={<WithIconsContainer title={t('DoctorDetails.doctorDetails')} handleNavigation={goBackOrHome} />}
    >
      {hasLeft ? <LoadingBody /> : <QueryBody query={doctor}>{() => null}</QueryBody>}
    </Screen>
  );
}

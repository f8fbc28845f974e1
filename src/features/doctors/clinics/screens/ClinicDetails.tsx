import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { getCmsClinicDetails } from '../../data/clinics';
import { usePlace } from '@/features/places/shared/usePlace';
import { ClinicPage } from '../components/ClinicPage';

/** A clinic or hospital: where it is, its specialities, and the way to its doctors. */
export function ClinicDetails({ route: { params } }: ScreenProps<'ClinicDetails'>) {
  const details = useRead({ facilityId: params.id, ...usePlace(), pageSize: 1 }, async wanted => {
    const { data } = await ask(getCmsClinicDetails, { params: wanted });
    const { qmxId, facilityAttributes: clinic } = data?.facilityDetails ?? {};
    if (!clinic) throw new Error('There is no such clinic');
    return { qmxId, clinic };
  });
  if (details.data) return <ClinicPage {...details.data} params={params} />;
  return (
    <Screen header={<WithIconsContainer handleNavigation={goBackOrHome} />}>
      <ReadBody read={details}>{() => null}</ReadBody>
    </Screen>
  );
}

import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getCmsClinicDetails } from '../../data/clinics';
import { ClinicPage } from '../components/ClinicPage';

/** A clinic or hospital with its address, specialities and doctors. */
export function ClinicDetails({ route: { params } }: ScreenProps<'ClinicDetails'>) {
  const query = useQuery(
    { facilityId: params.id, ...useDistanceOrigin(), pageSize: 1 },
    async clinicParams => {
      const { data } = await sendRequest(getCmsClinicDetails, { params: clinicParams });
      const { qmxId, facilityAttributes: clinic } = data?.facilityDetails ?? {};
      if (!clinic) throw new Error('There is no such clinic');
      return { qmxId, clinic };
    },
  );
  if (query.data) return <ClinicPage {...query.data} params={params} />;
  return (
    <Screen header={<WithIconsContainer handleNavigation={goBackOrHome} />}>
      <QueryBody query={query}>{() => null}</QueryBody>
    </Screen>
  );
}

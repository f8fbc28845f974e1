import { useEffect } from 'react';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { fbAnalyticsViewContent } from '@/base/analytics/socialEvents';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { readDoctor } from '../../shared/readDoctor';
import { DoctorPage } from '../components/DoctorPage';

const page = INITIATION_SOURCES.DOCTOR_DETAILS_PAGE;

/** A doctor's profile and clinics, without free times to choose from. */
export function DoctorDetailsScreen({ route: { params } }: ScreenProps<'DoctorDetailsScreen'>) {
  const t = useText();
  const { id, isFromRecentSearch = false } = params;
  const query = useQuery({ doctorId: id, isFromRecentSearch, ...useDistanceOrigin() }, readDoctor);
  useOnReturn(query.refetch);
  useEffect(() => {
    analyticsScreenView({ screenName: page, pageType: page, category: GA_SCREEN_VIEW.DOCTOR_CONSULT });
    fbAnalyticsViewContent();
  }, []);

  if (query.data) return <DoctorPage doctor={query.data} params={params} />;
  return (
    <Screen
      header={<WithIconsContainer title={t('DoctorDetails.doctorDetails')} handleNavigation={goBackOrHome} />}
    >
      <QueryBody query={query}>{() => null}</QueryBody>
    </Screen>
  );
}

import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { analyticsShareService, analyticsViewItemHCEvent } from '@/base/analytics/events/homecare';
import { useDebounce } from '@/base/helpers/debounce';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { shareText } from '@/components/status/shareText';
import { useAutomaticRefetch } from '@/server/network/useAutomaticRefetch';
import { useQuery } from '@/server/network/useQuery';
import { useCareSearch } from '../../logic/useCareSearch';
import { useVisitCoordinates } from '../../logic/useVisitCoordinates';
import { readCareCart } from '../../shared/careCart';
import { ServiceAction } from '../components/ServiceAction';
import { ServiceBody } from '../components/ServiceBody';
import { readService } from '../logic/readService';
import { serviceLink } from '../logic/serviceLink';

/** A service at home, or a package of services: what is done, the next free time, and the price at this place. */
export function ServiceDetails({ route: { params } }: ScreenProps<'ServiceDetails'>) {
  const t = useText();
  const openSearch = useCareSearch();
  const { name: routeName } = useRoute();
  const place = useVisitCoordinates();
  const [isPriceVisible, setIsPriceVisible] = useState(true);
  const [showsPrice, setShowsPrice] = useState(false);
  // On a new screen the first measurement always says "not visible", and the next one corrects this.
  useDebounce(() => setShowsPrice(!isPriceVisible), 500, [isPriceVisible]);
  // Links contain the flag as a text.
  const isFound = String(params.fromGlobalSearch) === 'true';
  const query = useQuery({ HISId: String(params.HISId), place, isFound }, readService);
  // The next free time may have passed.
  useAutomaticRefetch(query);
  const service = query.data;
  const pageType = t('GAHomecare.serviceDetailScreenName');

  // Another screen may have changed the cart.
  useOnVisible(() => void readCareCart().catch(() => {}));
  useEffect(() => {
    if (service) void analyticsViewItemHCEvent({ item: service, pageType, screenName: service.name });
  }, [service?.hisid]);

  async function share() {
    const message = t('Services.shareText', {
      serviceName: service!.name ?? '',
      link: serviceLink(service!),
    });
    const answer = await shareText(message);
    if (answer) analyticsShareService(service, pageType, answer.activityType);
  }

  return (
    <Screen
      header={
        <SearchHeader
          showImage
          showButton
          placeholderText={t('Homecare.searchPlaceholder')}
          onPress={() => openSearch(false, { search: params.search })}
        />
      }
      style={{ padding: 0 }}
      footer={service && <ServiceAction service={service} routeName={routeName} showsPrice={showsPrice} />}
    >
      <QueryBody query={query}>
        {loadedService => (
          <ServiceBody
            service={loadedService}
            routeName={routeName}
            onSeePrice={setIsPriceVisible}
            onShare={() => void share()}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

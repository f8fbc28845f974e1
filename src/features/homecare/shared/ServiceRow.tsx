import { useNavigation } from '@react-navigation/native';
import { analyticsSearchSelectItemEvent } from '@/base/analytics/events/homecare';
import { isRoute } from '@/base/navigation/ref';
import { CardRow } from '@/components/carousel/CardRow';
import type { HomecareItem } from '../data/catalogue';
import { ServiceCartItem } from './ServiceCartItem';

const DETAILS = 'ServiceDetails';

interface Props {
  items: readonly HomecareItem[];
  /** Where they stand. */
  around: { sectionName?: string; screenName?: string; pageType?: string };
}

/** Services at home beside each other. A press on one opens its page. */
export function ServiceRow({ items, around }: Props) {
  const { navigate } = useNavigation<any>();
  const hasDetails = isRoute(DETAILS);

  function open(item: HomecareItem) {
    analyticsSearchSelectItemEvent({ item, ...around });
    navigate(DETAILS, { title: item.name || item.title, HISId: item.hisid });
  }
  return (
    <CardRow
      hasLinks={hasDetails}
      data={items}
      keyExtractor={({ hisid }) => String(hisid)}
      renderItem={({ item }) => (
        <ServiceCartItem item={item} onPress={hasDetails ? () => open(item) : undefined} />
      )}
    />
  );
}

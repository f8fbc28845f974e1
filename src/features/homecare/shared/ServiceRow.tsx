import { useNavigation } from '@react-navigation/native';
import { FlatList } from 'react-native';
import { analyticsSearchSelectItemEvent } from '@/base/analytics/events/homecare';
import { overScrollMode } from '@/base/helpers/screenSize';
import { isRoute } from '@/base/navigation/ref';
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

  function open(item: HomecareItem) {
    analyticsSearchSelectItemEvent({ item, ...around });
    navigate(DETAILS, { title: item.name || item.title, HISId: item.hisid });
  }
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      {...overScrollMode}
      data={items}
      keyExtractor={({ hisid }) => String(hisid)}
      contentContainerStyle={{ gap: 12, paddingHorizontal: 16 }}
      renderItem={({ item }) => (
        <ServiceCartItem item={item} onPress={isRoute(DETAILS) ? () => open(item) : undefined} />
      )}
    />
  );
}

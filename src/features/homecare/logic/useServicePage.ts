import { useNavigation } from '@react-navigation/native';
import { isRoute } from '@/base/navigation/ref';
import type { HomecareItem } from '../data/services';

const DETAILS = 'ServiceDetails';

/** Opens the page of a service. Undefined where there is no such page. */
export function useServicePage() {
  const { navigate } = useNavigation();
  if (!isRoute(DETAILS)) return undefined;
  return ({ name, title, hisid }: HomecareItem) => navigate(DETAILS, { title: name || title, HISId: hisid });
}

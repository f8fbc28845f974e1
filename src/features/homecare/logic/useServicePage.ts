import { useNavigation } from '@react-navigation/native';
import { isRoute } from '@/base/navigation/ref';
import type { HomecareItem } from '../data/services';

const DETAILS = 'ServiceDetails';

/** Returns a function that opens the screen of a service; undefined if there is no such screen. */
export function useServicePage() {
  const { navigate } = useNavigation();
  if (!isRoute(DETAILS)) return undefined;
  return ({ name, title, hisid }: HomecareItem) => navigate(DETAILS, { title: name || title, HISId: hisid });
}

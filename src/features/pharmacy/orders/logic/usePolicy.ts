import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { getConfigValueByLang, type AppConfigEntry } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { cancelPolicy, getAppConfig, returnPolicy } from '@/server/configuration/appConfig';
import { ask } from '@/server/network/wrapper';

const policies = {
  cancel: {
    entry: 'ru_order_cancel_policy',
    kept: cancelPolicy,
    title: 'MyOrderDetails.CancellationPolicy',
    screen_name: 'cancel policy',
  },
  return: {
    entry: 'ru_order_return_policy',
    kept: returnPolicy,
    title: 'ReturnOrder.policy',
    screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.RETURN_REFUND_POLICY_SCREEN,
  },
} as const;

async function fetchEntry(name: string): Promise<AppConfigEntry | undefined> {
  const { data } = await ask(getAppConfig);
  return data?.find(entry => entry.name === name);
}

/**
 * The title of the cancellation or return policy, and a function that opens it. Without a configured page it opens
 * nothing.
 */
export function usePolicy(kind: keyof typeof policies) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const { entry, kept, title, screen_name } = policies[kind];
  const known = useSelector(kept)?.[0];
  async function open() {
    const found = known?.value ? known : await fetchEntry(entry).catch(() => undefined);
    const uri: string = getConfigValueByLang(found);
    if (uri && isFocused()) navigate('BannerView', { title: t(title), uri, screen_name, scrollToTop: true });
  }
  return { title: t(title), open };
}

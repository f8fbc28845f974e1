import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
} from '@/base/analytics/names/pharmacyNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { getConfigValueByLang, getPolicyUrl } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { cancelPolicy, getAppConfig, returnPolicy } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/wrapper';

const policies = {
  cancel: {
    entry: 'ru_order_cancel_policy',
    kept: cancelPolicy,
    title: 'MyOrderDetails.CancellationPolicy',
    reported: { screen_name: 'cancel policy', page_type: GA_SCREEN_VIEW.CONTENT_PAGE },
  },
  return: {
    entry: 'ru_order_return_policy',
    kept: returnPolicy,
    title: 'ReturnOrder.policy',
    reported: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.RETURN_REFUND_POLICY_SCREEN,
      page_type: GA_EVENT_PAGE_TYPE_EPHARMACY.RETURN_REFUND_POLICY_SCREEN,
    },
  },
} as const;

const fetchUrl = async (name: string) => getPolicyUrl(name, (await sendRequest(getAppConfig)).data);

/**
 * The title of the cancellation or return policy, and a function that opens it. Without a configured page it opens
 * nothing.
 */
export function usePolicy(kind: keyof typeof policies) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const { entry, kept, title, reported } = policies[kind];
  const known = useSelector(kept)?.[0];
  async function open() {
    const uri = known?.value
      ? getConfigValueByLang(known) || known.value
      : await fetchUrl(entry).catch(() => '');
    if (uri && isFocused())
      navigate('BannerView', { title: t(title), uri, scrollToTop: true, dynamic_props: reported });
  }
  return { title: t(title), open };
}

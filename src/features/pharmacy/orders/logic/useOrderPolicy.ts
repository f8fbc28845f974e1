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
import { sendRequest } from '@/server/network/sendRequest';

const policies = {
  cancel: {
    configName: 'ru_order_cancel_policy',
    selector: cancelPolicy,
    title: 'MyOrderDetails.CancellationPolicy',
    analytics: { screen_name: 'cancel policy', page_type: GA_SCREEN_VIEW.CONTENT_PAGE },
  },
  return: {
    configName: 'ru_order_return_policy',
    selector: returnPolicy,
    title: 'ReturnOrder.policy',
    analytics: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.RETURN_REFUND_POLICY_SCREEN,
      page_type: GA_EVENT_PAGE_TYPE_EPHARMACY.RETURN_REFUND_POLICY_SCREEN,
    },
  },
} as const;

const fetchUrl = async (name: string) => getPolicyUrl(name, (await sendRequest(getAppConfig)).data);

/** The title of the cancellation or return policy, and a function that opens it, if its page is configured. */
export function useOrderPolicy(kind: keyof typeof policies) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const { configName, selector, title, analytics } = policies[kind];
  const storedEntry = useSelector(selector)?.[0];
  async function open() {
    const uri = storedEntry?.value
      ? getConfigValueByLang(storedEntry) || storedEntry.value
      : await fetchUrl(configName).catch(() => '');
    if (uri && isFocused())
      navigate('BannerView', { title: t(title), uri, scrollToTop: true, dynamic_props: analytics });
  }
  return { title: t(title), open };
}

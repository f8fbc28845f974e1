import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { store } from '@/base/store/handle';
import { contentCacheCreators, selectCachedPage } from '@/base/store/slices/contentCache';
import { useCurrentLanguage } from '@/base/texts/text';
import { cmsCommonResult, type AccountRow } from '@/features/account/data/accountPage';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

const pageType = 'NATIVE_ACCOUNT_PAGE';

async function callFetchCMSAPI() {
  const { data } = await sendRequest(cmsCommonResult, { params: { pageType } });
  const template = data?.template ?? [];
  store.dispatch(contentCacheCreators.setHomeCMSData({ pageId: pageType, xInOne: template }));
  return template;
}

/** The page as the content service last described it, also without a network. It is asked for whenever one comes here. */
export function useAccountTemplate() {
  const kept = useSelector(selectCachedPage<AccountRow>(pageType, 'components', 'banners'));
  const page = useQuery(useCurrentLanguage(), callFetchCMSAPI);
  useOnReturn(page.refetch);
  return { ...page, data: page.data ?? kept };
}

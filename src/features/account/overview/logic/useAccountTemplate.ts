import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { contentCacheCreators, selectCachedPage } from '@/base/store/slices/contentCache';
import { store } from '@/base/store/store';
import { useCurrentLanguage } from '@/base/texts/text';
import type { AccountRow } from '@/features/account/data/accountPage';
import { cmsCommonResult } from '@/features/content/data/pages';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const pageType = 'NATIVE_ACCOUNT_PAGE';

async function callFetchCMSAPI() {
  const { data } = await sendRequest(cmsCommonResult, { params: { pageType } });
  const template = (data?.template ?? []) as AccountRow[];
  store.dispatch(contentCacheCreators.setHomeCMSData({ pageId: pageType, xInOne: template }));
  return template;
}

/**
 * The account page as the content service describes it. The app reads it whenever the user opens the page, and shows
 * the stored version until then and without a network.
 */
export function useAccountTemplate() {
  const cachedTemplate = useSelector(selectCachedPage<AccountRow>(pageType, 'components', 'banners'));
  const templateQuery = useQuery(useCurrentLanguage(), callFetchCMSAPI);
  useOnReturn(templateQuery.refetch);
  return { ...templateQuery, data: templateQuery.data ?? cachedTemplate };
}

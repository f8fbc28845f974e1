import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, getContent } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import type { TemplateComponent } from '../logic/olderPages';

/** A page from the content service. */
export interface PageAnswer {
  data?: {
    title?: string;
    sections?: { components?: Record<string, unknown>[] }[];
    /** The blocks of an older page. Such a page has no sections. */
    template?: TemplateComponent[];
  };
  meta?: { hasMore?: boolean; totalPages?: number };
}

type ContentPageParams = {
  slugName: string;
  page: number;
  zone?: string;
};

interface CommonPageParams {
  pageType: string;
  channel?: string;
}

export const contentPages = defineRequests('homeScreenReducer', {
  getCms: {
    command: 'GET_CMS',
    slot: 'GET_CMS',
    showsLoader: false,
    take: 'every',
    send: (params: ContentPageParams, token): Promise<PageAnswer> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_CMS_END_POINT + getQuery(params), token),
  },
  getLandingPage: {
    command: 'GET_LANDING_PAGE',
    slot: 'GET_LANDING_PAGE',
    showsLoader: false,
    take: 'every',
    send: ({ slugName, ...query }: ContentPageParams, token): Promise<PageAnswer> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.GET_LANDING_PAGE_END_POINT +
          encodeURIComponent(slugName) +
          getQuery(query),
        token,
      ),
  },
});

/** Pages that are the same for everyone, and are requested by their type. */
export const commonPages = defineRequests('velmocore', {
  cmsCommonResult: {
    command: 'CMS_COMMON_RESULT',
    slot: 'cmsCommonApi',
    owner: 'everyone',
    // Pages of different types are requested at the same time.
    take: 'every',
    token: 'none',
    // The service uses the channel "undefined" for the app's own pages.
    send: ({ pageType, channel }: CommonPageParams): Promise<PageAnswer> =>
      getContent(`${EndpointConst.CMS_COMMON_API}${pageType}/details?channel=${channel}`),
  },
  /** The content service's own token, for pages that call the service without the gateway. */
  callCMSGetAccessToken: {
    command: 'CALL_CMS_ACCESS_TOKEN',
    slot: 'cmsAccessToken',
    owner: 'everyone',
    token: 'none',
    send: () => get(EndpointConst.CMS_TOKEN),
  },
});

export const { getCms, getLandingPage } = contentPages.commands;
export const { cmsCommonResult } = commonPages.commands;

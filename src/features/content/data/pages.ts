import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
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

export const { getCms, getLandingPage } = contentPages.commands;

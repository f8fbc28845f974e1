import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, getContent } from '@/server/network/send';

/** One row of a page that the content service describes, or a tile in a row. Every field can be missing. */
export interface AccountRow {
  /** What it is; rules and flags name it by this. */
  componentKey?: string;
  /** How it looks. */
  componentType?: string;
  /** What a press does, by the name of an action. */
  button?: { action?: string };
  /** Not for guests. */
  isLoginRequired?: boolean;
  /** Only for patients whom our hospitals know. */
  requiredInTavrin?: boolean;
  /** Shown in any case, whatever the two above say. */
  isRenderAlways?: boolean;
  /** The tile of the business line in use. */
  isSelected?: boolean;
  components?: AccountRow[];
  banners?: Record<string, unknown>[];
  title?: string;
  subTitle?: string;
  text?: string;
  /** An address, or the name of a picture of the application. */
  image?: string;
  imageStyle?: object;
  backgroundColor?: string;
  textColor?: string;
  txtColor?: string;
  enableBadge?: boolean;
  badgeUrl?: string;
  showBottomSeparator?: boolean;
  showRightIcon?: boolean;
  showNewBadge?: boolean;
  infoIcon?: { message?: string; componentAutomationID?: string; textAutomationID?: string };
  /** The ids by which UI tests find the row and its parts. */
  componentAutomationID?: string;
  imageAutomationID?: string;
  textAutomationID?: string;
  titleAutomationID?: string;
  subTitleAutomationID?: string;
  rightImageAutomationID?: string;
  infoIconAutomationID?: string;
}

interface Wanted {
  pageType: string;
  channel?: string;
}

export const accountPage = defineRequests('velmocore', {
  cmsCommonResult: {
    command: 'CMS_COMMON_RESULT',
    slot: 'cmsCommonApi',
    owner: 'everyone',
    // Pages of several types are asked for at the same time.
    take: 'every',
    token: 'none',
    // The service knows the application's own pages by the channel "undefined".
    send: ({ pageType, channel }: Wanted): Promise<{ data?: { template?: AccountRow[] } }> =>
      getContent(`${EndpointConst.CMS_COMMON_API}${pageType}/details?channel=${channel}`),
  },
  /** The content service's own key, for pages that read it without the gateway. */
  callCMSGetAccessToken: {
    command: 'CALL_CMS_ACCESS_TOKEN',
    slot: 'cmsAccessToken',
    owner: 'everyone',
    token: 'none',
    send: () => get(EndpointConst.CMS_TOKEN),
  },
});

export const { cmsCommonResult } = accountPage.commands;

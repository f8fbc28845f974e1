import { parseJSON } from '@/base/helpers/json';
import { device } from '@/platform/device';
import type { PushPayload } from '@/platform/push/types';

interface LinkData {
  deepLinkUrl?: unknown;
}

const readLink = (text: unknown) => parseJSON<LinkData>(text)?.deepLinkUrl;

function findLink({ custom, body, data }: PushPayload) {
  if (device.platform === 'ios') return readLink(custom);
  if (body) return readLink(body);
  // The marketing service puts the link into different fields.
  if (data?.source !== 'Insider') return '';
  const { custom: customLink, ins_dl_external, ins_dl_url_scheme, ins_dl_json } = data;
  return (
    customLink ||
    ins_dl_external ||
    ins_dl_url_scheme ||
    parseJSON<{ body?: LinkData }>(ins_dl_json)?.body?.deepLinkUrl
  );
}

/** The link of an opened push message; "" if there is none. */
export function deepLinkFromNotification(payload: PushPayload): string {
  const link = findLink(payload);
  return typeof link === 'string' ? link : '';
}

import { parseJSON } from '@/base/helpers/json';
import { device } from '@/platform/device';
import type { PushPayload } from '@/platform/push/types';

interface Linked {
  deepLinkUrl?: unknown;
}

const linkIn = (text: unknown) => parseJSON<Linked>(text)?.deepLinkUrl;

function linkOfPush({ custom, body, data }: PushPayload) {
  if (device.platform === 'ios') return linkIn(custom);
  if (body) return linkIn(body);
  // The marketing service puts the link into different fields.
  if (data?.source !== 'Insider') return '';
  const { custom: own, ins_dl_external, ins_dl_url_scheme, ins_dl_json } = data;
  return (
    own ||
    ins_dl_external ||
    ins_dl_url_scheme ||
    parseJSON<{ body?: Linked }>(ins_dl_json)?.body?.deepLinkUrl
  );
}

/** The link that an opened push message carries; "" without one. */
export function deepLinkFromNotification(payload: PushPayload): string {
  const link = linkOfPush(payload);
  return typeof link === 'string' ? link : '';
}

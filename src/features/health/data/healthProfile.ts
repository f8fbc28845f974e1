import { recordAt } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';
import { isPressure } from '../logic/bands';
import { pressureText } from '../logic/pressureText';
import { idOf, type Whose } from './whose';

/** A reading, a reminder or an invitation of the health profile. */
export interface FeedCard {
  /** What it is about, and so where it leads. */
  kind: string;
  /** No two cards of a feed have the same one. */
  type: string;
  title: string;
  /** "118/76", or a single number. */
  value?: string | number | null;
  unit?: string;
  /** The colour of the value. */
  color?: string;
  timestamp?: string;
  /** It comes from the hospital's laboratory. */
  syncStatus?: boolean;
  status?: string;
  /** Addresses of pictures: before the value, above the title, in the corner. */
  iconUrl?: string;
  iconTopUrl?: string;
  overlayIconUrl?: string;
}

export interface HealthFeed {
  config?: { minCards?: number; title?: string; viewAll?: boolean } | null;
  data?: { cards?: FeedCard[] };
}

/** What is known of a part of the profile. What hasn't been answered is null. */
export interface SummaryItem {
  item: 'ALLERGIES' | 'BODY_MEASUREMENT' | 'RISK_FACTORS' | 'BLOOD_GROUP';
  data?: Record<string, unknown> | null;
}
export type HealthProfileSummary = SummaryItem[];

const firstAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const secondAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;

/** Writes a blood pressure as everywhere. An impossible one was mistyped, and has neither status nor colour. */
function withPressure(card: FeedCard): FeedCard {
  const [, ...values] = /^\s*([\d.]+)\s*\/\s*([\d.]+)\s*$/.exec(String(card.value)) ?? [];
  if (!values.length) return card;
  const pressures = values.map(Number) as [number, number];
  const written = { ...card, value: pressureText(...pressures) };
  return isPressure(...pressures)
    ? written
    : { ...written, status: undefined, color: undefined, iconUrl: undefined };
}

export const healthProfile = requests('velmocore', {
  getHPHealthFeed: {
    command: 'GET_HP_HEALTH_FEED',
    serve: 'every',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: HealthFeed }> =>
      get(recordAt(secondAt(EndpointConst.GET_HEALTH_PROFILE_FEED), userId), token),
    picks: ({ body }: { body?: HealthFeed }): HealthFeed =>
      body?.data?.cards ? { ...body, data: { cards: body.data.cards.map(withPressure) } } : (body ?? {}),
  },
  getHpSummary: {
    command: 'GET_HP_SUMMARY',
    slot: 'getHpSummary',
    send: (whose: Whose, token): Promise<{ body?: HealthProfileSummary }> =>
      get(recordAt(firstAt(EndpointConst.GET_HP_SUMMARY), idOf(whose)), token),
    keepsNulls: true,
    picks: ({ body }: { body?: HealthProfileSummary | null }) => body ?? [],
  },
});

export const { getHPHealthFeed, getHpSummary } = healthProfile.commands;

import { accountHolder } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';
import { dangerOf, isPossiblePressure, type Danger } from '../logic/bands';
import { pressureText } from '../logic/pressureText';
import { countsAsAdult } from '../logic/useIsAdult';
import { toUserId, type UserIdParam } from './userIdParam';

/** A reading, a reminder or an invitation of the health profile. */
export interface FeedCard {
  /** The subject of the card, which also decides which screen it opens. */
  kind: string;
  /** Unique within a feed. */
  type: string;
  title: string;
  /** "118/76", or a single number. */
  value?: string | number | null;
  unit?: string;
  /** The colour of the value. */
  color?: string;
  timestamp?: string;
  /** Whether the value comes from the hospital's laboratory. */
  syncStatus?: boolean;
  status?: string;
  /** The app sets this field, not the service. */
  danger?: Danger;
  /** URLs of pictures: before the value, above the title, and in the corner. */
  iconUrl?: string;
  iconTopUrl?: string;
  overlayIconUrl?: string;
}

export interface HealthFeed {
  config?: { minCards?: number; title?: string; viewAll?: boolean } | null;
  data?: { cards?: FeedCard[] };
}

/** One part of the summary of a health profile. Unanswered values are null. */
export interface SummaryItem {
  item: 'ALLERGIES' | 'BODY_MEASUREMENT' | 'RISK_FACTORS' | 'BLOOD_GROUP';
  data?: Record<string, unknown> | null;
}
export type HealthProfileSummary = SummaryItem[];

const getV1Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const getV2Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;

/**
 * Formats a blood pressure as in the rest of the app, and marks dangerous readings. An impossible pressure was
 * mistyped, so it's shown without a status, colour and icon.
 */
function normalizeCard(card: FeedCard): FeedCard {
  const [, ...values] = /^\s*([\d.]+)\s*\/\s*([\d.]+)\s*$/.exec(String(card.value)) ?? [];
  if (!values.length) return { ...card, danger: dangerOf(String(card.kind).toLowerCase(), card, true) };
  const pressures = values.map(Number) as [number, number];
  const [systolic, diastolic] = pressures;
  // The feed is about the account holder.
  const isAdult = countsAsAdult(accountHolder(store.getState())?.birthDate);
  const danger = dangerOf('pressure', { systolic, diastolic }, isAdult);
  const formattedCard = { ...card, value: pressureText(...pressures), danger };
  return isPossiblePressure(...pressures)
    ? formattedCard
    : { ...formattedCard, status: undefined, color: undefined, iconUrl: undefined };
}

export const healthProfile = defineRequests('velmocore', {
  getHPHealthFeed: {
    command: 'GET_HP_HEALTH_FEED',
    take: 'every',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: HealthFeed }> =>
      get(recordUrl(getV2Url(EndpointConst.GET_HEALTH_PROFILE_FEED), userId), token),
    requiredFields: 'body.data.cards[].type',
    select: ({ body }: { body?: HealthFeed }): HealthFeed =>
      body?.data?.cards ? { ...body, data: { cards: body.data.cards.map(normalizeCard) } } : (body ?? {}),
  },
  getHpSummary: {
    command: 'GET_HP_SUMMARY',
    slot: 'getHpSummary',
    send: (user: UserIdParam, token): Promise<{ body?: HealthProfileSummary }> =>
      get(recordUrl(getV1Url(EndpointConst.GET_HP_SUMMARY), toUserId(user)), token),
    keepsNulls: true,
    select: ({ body }: { body?: HealthProfileSummary | null }) => body ?? [],
  },
});

export const { getHPHealthFeed, getHpSummary } = healthProfile.commands;

import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';
import { recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import { dangerOf, isPressure, type Danger } from '../logic/bands';
import { pressureText } from '../logic/pressureText';
import { isGrown } from '../logic/useIsGrown';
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
  /** Found out here, not by the service. */
  danger?: Danger;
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

/**
 * Writes a blood pressure as everywhere, and notices what is dangerous. An impossible pressure was mistyped, and has
 * neither status nor colour.
 */
function asMeasured(card: FeedCard): FeedCard {
  const [, ...values] = /^\s*([\d.]+)\s*\/\s*([\d.]+)\s*$/.exec(String(card.value)) ?? [];
  if (!values.length) return { ...card, danger: dangerOf(String(card.kind).toLowerCase(), card, true) };
  const pressures = values.map(Number) as [number, number];
  const [systolic, diastolic] = pressures;
  // The feed is about the account holder.
  const isAdult = isGrown(accountHolder(store.getState())?.birthDate);
  const danger = dangerOf('pressure', { systolic, diastolic }, isAdult);
  const written = { ...card, value: pressureText(...pressures), danger };
  return isPressure(...pressures)
    ? written
    : { ...written, status: undefined, color: undefined, iconUrl: undefined };
}

export const healthProfile = defineRequests('velmocore', {
  getHPHealthFeed: {
    command: 'GET_HP_HEALTH_FEED',
    take: 'every',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: HealthFeed }> =>
      get(recordUrl(secondAt(EndpointConst.GET_HEALTH_PROFILE_FEED), userId), token),
    requiredFields: 'body.data.cards[].type',
    select: ({ body }: { body?: HealthFeed }): HealthFeed =>
      body?.data?.cards ? { ...body, data: { cards: body.data.cards.map(asMeasured) } } : (body ?? {}),
  },
  getHpSummary: {
    command: 'GET_HP_SUMMARY',
    slot: 'getHpSummary',
    send: (whose: Whose, token): Promise<{ body?: HealthProfileSummary }> =>
      get(recordUrl(firstAt(EndpointConst.GET_HP_SUMMARY), idOf(whose)), token),
    keepsNulls: true,
    select: ({ body }: { body?: HealthProfileSummary | null }) => body ?? [],
  },
});

export const { getHPHealthFeed, getHpSummary } = healthProfile.commands;

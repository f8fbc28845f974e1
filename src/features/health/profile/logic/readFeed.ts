import { sendRequest } from '@/server/network/wrapper';
import {
  getHPHealthFeed,
  getHpSummary,
  type FeedCard,
  type HealthFeed,
  type HealthProfileSummary,
} from '../../data/healthProfile';
import { invitationFor } from './invitation';

export interface ReadFeed {
  config: NonNullable<HealthFeed['config']>;
  cards: readonly FeedCard[];
  /** What is known of the person. It is asked for only where there is room for an invitation. */
  summary: HealthProfileSummary;
}

/** Whether a feed of so many cards has room for an invitation. The service says how many there should be. */
export type HasRoom = (cards: number, wanted?: number) => boolean;

/** The feed doesn't wait longer than this for an invitation. */
const INVITATION_MS = 4000;

/**
 * A person's feed, with an invitation to the health profile where there is room for one. As long as nobody says what is known
 * of them, that is as in the `last` one.
 */
export async function readFeed(userId: string, hasRoom: HasRoom, last?: ReadFeed): Promise<ReadFeed> {
  const params = { userId };
  const feed = await sendRequest(getHPHealthFeed, { params, showLoader: false });
  const config = feed.config ?? {};
  const cards = feed.data?.cards ?? [];
  if (!hasRoom(cards.length, config.minCards)) return { config, cards, summary: [] };
  const asked = sendRequest(getHpSummary, { params, showLoader: false, timeoutMs: INVITATION_MS });
  const summary = await asked.catch((): HealthProfileSummary => last?.summary ?? []);
  const invited = invitationFor(summary);
  const isThere = cards.some(({ type }) => type === invited?.type);
  return { config, summary, cards: invited && !isThere ? [...cards, invited] : cards };
}

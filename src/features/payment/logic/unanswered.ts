import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { Way } from '../shared/purchase';

/** A press that orders something. */
export interface Try<Request = unknown> {
  request: Request;
  way: Way;
}

/** After this time another order is a wish of its own. */
const COUNTS_MS = 60 * 60_000;

/**
 * By the kind of thing its last order that is paid later, at a desk or at the door, and whose answer was lost. Whoever goes
 * back and chooses again would owe both.
 */
const unanswered = new Map<string, Try & { at: number }>();
onSessionEnd(() => unanswered.clear());

export const keepUnanswered = (kind: string, lost: Try) =>
  void unanswered.set(kind, { ...lost, at: Date.now() });
export const forgetUnanswered = (kind: string) => void unanswered.delete(kind);

export function unansweredOf<Request>(kind: string) {
  const lost = unanswered.get(kind);
  return lost && Date.now() - lost.at < COUNTS_MS ? (lost as Try<Request>) : undefined;
}

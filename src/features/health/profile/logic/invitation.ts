import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { FeedCard, HealthProfileSummary } from '../../data/healthProfile';
import { checkConditions, isNewToProfile } from '../../shared/summaryRules';
import { hasTarget } from './feedTargets';

const cardOf = (kind: 'NHP' | 'CHP', type: string, title: TextKey): FeedCard => ({
  kind,
  type,
  title: getLocalizedText(title),
});

function choose(summary: HealthProfileSummary) {
  if (isNewToProfile(summary)) return cardOf('NHP', 'NEW HEALTH PROFILE', 'HealthFeed.new');
  if (checkConditions(summary)) return cardOf('CHP', 'COMPLETE HEALTH PROFILE', 'HealthFeed.complete');
  return undefined;
}

/** Invites to begin a health profile, or to complete it, where the application has the screen for it. */
export function invitationFor(summary: HealthProfileSummary) {
  const card = summary.length ? choose(summary) : undefined;
  return card && hasTarget(card) ? card : undefined;
}

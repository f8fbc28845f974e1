import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { FeedCard, HealthProfileSummary } from '../../data/healthProfile';
import { checkConditions, isNewToProfile } from '../../shared/summaryRules';
import { hasTarget } from './feedTargets';

const createCard = (kind: 'NHP' | 'CHP', type: string, title: TextKey): FeedCard => ({
  kind,
  type,
  title: getLocalizedText(title),
});

function chooseCard(summary: HealthProfileSummary) {
  if (isNewToProfile(summary)) return createCard('NHP', 'NEW HEALTH PROFILE', 'HealthFeed.new');
  if (checkConditions(summary)) return createCard('CHP', 'COMPLETE HEALTH PROFILE', 'HealthFeed.complete');
  return undefined;
}

/** Returns an invitation to begin or complete the health profile, if the app has the screen for it. */
export function invitationFor(summary: HealthProfileSummary) {
  const card = summary.length ? chooseCard(summary) : undefined;
  return card && hasTarget(card) ? card : undefined;
}

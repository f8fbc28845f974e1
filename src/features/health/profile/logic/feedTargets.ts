import { isRoute, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { activateAccountHolder } from '@/server/session/family';
import type { FeedCard, HealthProfileSummary } from '../../data/healthProfile';

interface Target {
  route: RouteName;
  /** The index of the section to which the screen scrolls. */
  section?: number;
}

const glucose = (section: number): Target => ({ route: 'GlucoseDetails', section });

/** The screen that each kind of card opens. */
const targets: Record<string, Target | undefined> = {
  BP: { route: 'BloodPressureDetails' },
  BMI: { route: 'BodyMeasurementDetails' },
  RBS: glucose(0),
  FBS: glucose(1),
  PPBS: glucose(2),
  HBA1C: glucose(3),
  NHP: { route: 'HealthProfileLandingPage' },
  CHP: { route: 'OnboardingWizard' },
};
const dashboard: Target = { route: 'HealthProfileDashboard' };

const targetOf = ({ kind }: FeedCard) => targets[kind] ?? dashboard;

/** Whether the app has the screen that the card opens. */
export const hasTarget = (card: FeedCard) => isRoute(targetOf(card).route);

/** Opens the screen of a card. The screen first shows placeholders if it has data to load. */
export function openTarget(card: FeedCard, cards: readonly FeedCard[], summary: HealthProfileSummary) {
  const { route, section } = targetOf(card);
  const hasReading = card.kind === 'BMI' || (card.kind === 'BP' && Boolean(card.value));
  activateAccountHolder();
  openRoute(route, {
    remainderIndex: section,
    isSkeleton: hasReading || cards.every(({ value }) => !value),
    summary,
    isFromFeed: true,
    navigationParams: { summary },
  });
}

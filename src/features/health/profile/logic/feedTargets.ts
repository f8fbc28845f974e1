import { isRoute, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { activateAccountHolder } from '@/server/session/family';
import type { FeedCard, HealthProfileSummary } from '../../data/healthProfile';

interface Target {
  route: RouteName;
  /** The part of the screen to which it scrolls. */
  section?: number;
}

const glucose = (section: number): Target => ({ route: 'GlucoseDetails', section });

/** Where each kind of card leads. */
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

/** Whether the application has the screen that the card opens. */
export const hasTarget = (card: FeedCard) => isRoute(targetOf(card).route);

/** Opens the screen of a card. It draws its outlines first when there is something to wait for. */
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

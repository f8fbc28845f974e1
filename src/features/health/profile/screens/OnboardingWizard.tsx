/*
 * Runs the question wizard once `WithSummary` has a summary. The summary decides whether this is a
 * first profile or a completion, and with it both the wizard's variant and where it ends.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import type { LatestBodyMeasurement } from '../../data/healthOnboarding';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { isNewToProfile } from '../../shared/summaryRules';
import { WithSummary } from '../components/WithSummary';
import { Wizard } from '../components/Wizard';
import { openDashboard } from '../logic/openDashboard';
import { useWizard } from '../logic/useWizard';

/** Begins a health profile, or asks the questions that aren't answered yet. */
export const OnboardingWizard = ({ route: { params } }: ScreenProps<'OnboardingWizard'>) => (
  // The summary from the feed may be days old.
  <WithSummary initialSummary={params.summary} isOutdated={params.isFromFeed}>
    {summary => <Questions summary={summary} synced={params.ltSync} />}
  </WithSummary>
);

/**
 * A component of its own, because `useWizard` is a hook and needs the summary, which exists only
 * inside the render function of `WithSummary`.
 */
function Questions({ summary, synced }: { summary: HealthProfileSummary; synced?: LatestBodyMeasurement }) {
  const navigation = useNavigation();
  const isNew = isNewToProfile(summary);
  const wizard = useWizard({
    variant: isNew ? 'firstTime' : 'completion',
    summary,
    synced,
    // `replace` takes the wizard off the stack, so going back from the thank-you screen doesn't
    // return to finished questions. Completed profiles skip that screen.
    onEnd: () => (isNew ? navigation.dispatch(StackActions.replace('ThankYouScreen')) : openDashboard()),
    onLeave: goBackOrHome,
  });
  return <Wizard wizard={wizard} />;
}

import { StackActions, useNavigation } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import type { BodyNow } from '../../data/firstQuestions';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { isNewToProfile } from '../../shared/summaryRules';
import { WithSummary } from '../components/WithSummary';
import { Wizard } from '../components/Wizard';
import { openDashboard } from '../logic/openDashboard';
import { useWizard } from '../logic/useWizard';

/** Begins a health profile, or asks what is still missing in one. */
export const OnboardingWizard = ({ route: { params } }: ScreenProps<'OnboardingWizard'>) => (
  // The summary of a feed may be days old.
  <WithSummary given={params.summary} isOld={params.isFromFeed}>
    {summary => <Questions summary={summary} synced={params.ltSync} />}
  </WithSummary>
);

function Questions({ summary, synced }: { summary: HealthProfileSummary; synced?: BodyNow }) {
  const navigation = useNavigation();
  const isNew = isNewToProfile(summary);
  const wizard = useWizard({
    variant: isNew ? 'firstTime' : 'completion',
    summary,
    synced,
    onEnd: () => (isNew ? navigation.dispatch(StackActions.replace('ThankYouScreen')) : openDashboard()),
    onLeave: goBackOrHome,
  });
  return <Wizard wizard={wizard} />;
}

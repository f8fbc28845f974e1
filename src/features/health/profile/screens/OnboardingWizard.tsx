import { StackActions, useNavigation } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { isNewToProfile } from '../../shared/summaryRules';
import { Wizard } from '../components/Wizard';
import { openDashboard } from '../logic/openDashboard';
import { useWizard } from '../logic/useWizard';

/** Begins a health profile, or asks what is still missing in one. */
export function OnboardingWizard({ route: { params } }: ScreenProps<'OnboardingWizard'>) {
  const navigation = useNavigation();
  const { ltSync } = params;
  const summary = Array.isArray(params.summary) ? params.summary : [];
  const isNew = isNewToProfile(summary);
  const wizard = useWizard({
    variant: isNew ? 'firstTime' : 'completion',
    summary,
    synced: ltSync,
    onEnd: () => (isNew ? navigation.dispatch(StackActions.replace('ThankYouScreen')) : openDashboard()),
    onLeave: goBackOrHome,
  });
  return <Wizard wizard={wizard} />;
}

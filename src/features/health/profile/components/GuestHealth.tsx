import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SignInButton } from '@/features/person/shared/SignInButton';

/** Stands in for the health profile of somebody whom nobody knows yet. */
export function GuestHealth() {
  const t = useText();
  return (
    <PlaceholderView
      image={HealthProfileIcons.HEALTH}
      title={t('HealthProfile.guestTitle')}
      description={t('HealthProfile.beginHint')}
    >
      <SignInButton referrerPage="health profile dashboard" />
    </PlaceholderView>
  );
}

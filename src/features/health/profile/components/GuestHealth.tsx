/*
 * Fills a placeholder with a picture, a title, a hint and a sign-in button. The button is given
 * the name of this page as its referrer.
 */
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SignInButton } from '@/features/person/shared/SignInButton';

/** Shown to guests instead of a health profile. */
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

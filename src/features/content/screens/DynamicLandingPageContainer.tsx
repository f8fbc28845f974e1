import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import type { RootState } from '@/base/store/state';
import { Screen } from '@/components/screen/Screen';
import { BiometricModal } from '@/features/loyalty/shared/BiometricModal';
import { toSlug } from '../logic/slug';
import { CMSContainer } from '../shared/CMSContainer';

/** A page to which a link leads; the home page for a link without a usable name. */
export function DynamicLandingPageContainer({ route }: ScreenProps<'DynamicLandingPageContainer'>) {
  const slug = toSlug(route.params?.lp) || 'zeko';
  const hasOffer = useSelector((state: RootState) => state.app.AppReducer.userData.biometricPermModal);
  return (
    <Screen scrolls={false}>
      <CMSContainer key={slug} identifier={slug} />
      {hasOffer && <BiometricModal />}
    </Screen>
  );
}

import { useState } from 'react';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { getBusinessUnits } from '../logic/businessUnits';
import { MY_RADIA } from '../logic/components';
import { toSlug } from '../logic/slug';
import { BusinessUnitBlock } from '../shared/BusinessUnitBlock';
import { CMSContainer } from '../shared/CMSContainer';
import { useBusinessUnits } from '../shared/useBusinessUnits';

const keys = [FLAG_KEYS.NAVIGATION_COMPONENT];

/** The home of a business unit, with buttons for the others. */
function UnitHome({ first: initialPageId }: { first: string }) {
  const [pageId, setPageId] = useState(initialPageId);
  const businessUnits = useBusinessUnits(pageId, setPageId);
  return (
    <CMSContainer
      key={pageId}
      identifier={pageId}
      belowSearch={isCompact => <BusinessUnitBlock {...businessUnits} isCompact={isCompact} />}
    />
  );
}

/** Opens the page that a link names, or the home page if the name isn't valid. */
export function DynamicLandingPageContainer({ route }: ScreenProps<'DynamicLandingPageContainer'>) {
  const slug = toSlug(route.params?.lp) || 'zeko';
  const units = getBusinessUnits(useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys }));
  const Page = units.some(({ pageId }) => pageId === slug) ? UnitHome : undefined;
  return (
    <Screen
      scrolls={false}
      // This page has no header of its own.
      header={slug === MY_RADIA && <WithIconsContainer handleNavigation={goBackOrHome} />}
    >
      {Page ? <Page key={slug} first={slug} /> : <CMSContainer key={slug} identifier={slug} />}
      <BiometricOffer />
    </Screen>
  );
}

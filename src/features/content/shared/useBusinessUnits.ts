import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsHomePageNavigation } from '@/base/analytics/events/home';
import { GA_HOMEPAGE_NAVIGATION } from '@/base/analytics/names/homeEvents';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { nextBookingFor } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { firstSelected, unitsOf, type BusinessUnitEntry } from '../logic/businessUnits';

const keys = [FLAG_KEYS.NAVIGATION_COMPONENT];
const manager = UserManager.getInstance();

/** The business units, and which one is selected. `onOpenPage` replaces the present page by another. */
export function useBusinessUnits(page: string, onOpenPage: (pageId: string) => void) {
  const units = unitsOf(useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys }));
  const programme = useProgrammeCheckout(useSelector(nextBookingFor));
  const [cameFrom] = useState(() => manager.getLastProcessedPage().pageId);
  const [pressed, setPressed] = useState<BusinessUnitEntry>();
  const chosen =
    pressed ?? units.find(({ pageId }) => pageId === page) ?? units[firstSelected(units, cameFrom)];
  // `cameFrom` has read it, so it can be cleared.
  useEffect(() => manager.setLastProcessedPage({}), [page]);

  function press(unit: BusinessUnitEntry) {
    const { newPage, pageId, moduleName, linkMobile } = unit;
    if (!newPage) manager.setLastProcessedPage({ pageId, moduleName });
    analyticsHomePageNavigation(unit, GA_HOMEPAGE_NAVIGATION.NAVIGATION_BUTTON_CLICK, chosen?.businessUnit);
    if (unit.isInstantGP && programme.open) return programme.open();
    if (!newPage) setPressed({ ...unit, businessUnit: unit.businessUnit ?? chosen?.businessUnit });
    if (newPage === false && pageId) return onOpenPage(pageId);
    if (linkMobile)
      void openDeepLink(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, {
        linkMobile,
        iconIndex: units.findIndex(({ title }) => title === unit.title),
        iconslength: units.length,
      });
  }
  return { units, chosen, press };
}

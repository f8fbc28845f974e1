import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsHomePageNavigation } from '@/base/analytics/events/home';
import { GA_HOMEPAGE_NAVIGATION } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { gaActiveCategory, gaHomepageScreenName } from '@/base/helpers/businessLines';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { nextBookingPatientId } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import { deviceEvents } from '@/platform/events';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { getInitialUnitIndex, getBusinessUnits, type BusinessUnitEntry } from '../logic/businessUnits';

const keys = [FLAG_KEYS.NAVIGATION_COMPONENT];
const manager = UserManager.getInstance();

/** The names of a unit's page in analytics events. Some events read `dynamic_props`, others the route's other parameters. */
const getAnalyticsParams = (module?: string) => {
  const names = {
    screen_name: gaHomepageScreenName(module),
    page_type: GA_EVENT_PAGE_TYPE.HOMEPAGE,
    pellio_category: gaActiveCategory(module),
  };
  return { ...names, dynamic_props: names };
};

/** Returns the business units and the selected one. `onOpenPage` replaces the current page by another. */
export function useBusinessUnits(page: string, onOpenPage: (pageId: string) => void) {
  const units = getBusinessUnits(useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys }));
  const navigation = useNavigation();
  const programme = useProgrammeCheckout(useSelector(nextBookingPatientId));
  const [previousPageId] = useState(() => manager.getLastProcessedPage().pageId);
  const [pressedUnit, setPressedUnit] = useState<BusinessUnitEntry>();
  const selectedUnit =
    pressedUnit ??
    units.find(({ pageId }) => pageId === page) ??
    units[getInitialUnitIndex(units, previousPageId)];
  // `previousPageId` has this value already, so it can be cleared.
  useEffect(() => manager.setLastProcessedPage({}), [page]);
  const [firstPage] = useState(page);
  // Otherwise a unit that has opened another screen would stay selected, and couldn't be pressed again.
  useOnReturn(() => setPressedUnit(undefined));
  // A link to this screen means its first page.
  useWhileFocused(() => deviceEvents.on('OpenedAgain', () => onOpenPage(firstPage)));

  function selectUnit(unit: BusinessUnitEntry) {
    const { newPage, pageId, moduleName, linkMobile } = unit;
    if (!newPage) manager.setLastProcessedPage({ pageId, moduleName });
    analyticsHomePageNavigation(
      unit,
      GA_HOMEPAGE_NAVIGATION.NAVIGATION_BUTTON_CLICK,
      selectedUnit?.businessUnit,
    );
    if (unit.isInstantGP && programme.open) return programme.open();
    if (!newPage) setPressedUnit({ ...unit, businessUnit: unit.businessUnit ?? selectedUnit?.businessUnit });
    if (newPage === false && pageId) {
      // Changing the parameters also reports the screen view.
      navigation.setParams(getAnalyticsParams(moduleName) as never);
      return onOpenPage(pageId);
    }
    if (linkMobile)
      void openDeepLink(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, {
        linkMobile,
        iconIndex: units.findIndex(({ title }) => title === unit.title),
        iconslength: units.length,
      });
  }
  return { units, selectedUnit, selectUnit };
}

/*
 * Shows the content page named by pageId, with the tabs of the business units under its search
 * field. A tab can swap the content through setPageId without leaving the screen. The loading of
 * data, the survey about a delivered order and the storing of a referral code run beside the
 * content and don't depend on the page.
 */
import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { UserManager } from '@/base/store/singletons/userManager';
import { Screen } from '@/components/screen/Screen';
import { BusinessUnitBlock } from '@/features/content/shared/BusinessUnitBlock';
import { CMSContainer } from '@/features/content/shared/CMSContainer';
import { useBusinessUnits } from '@/features/content/shared/useBusinessUnits';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { NPS } from '@/features/surveys/shared/NPS';
import { NPS_SHOW_FROM } from '@/features/surveys/shared/rules';
import { useDeliveredOrder } from '../logic/useDeliveredOrder';
import { useLoadPharmacyData } from '../logic/useLoadPharmacyData';

const manager = UserManager.getInstance();

/** The home page of the online pharmacy, from which the user can open the pages of other business units. */
export function Pharmacy({ route: { params } }: ScreenProps<'Pharmacy'>) {
  const [pageId, setPageId] = useState('epharmacy');
  const orderId = useDeliveredOrder();
  const businessUnits = useBusinessUnits(pageId, setPageId);
  useLoadPharmacyData();
  // For analytics events: products that are added here weren't found through a search suggestion.
  useOnVisible(() => manager.setIsFromSuggestion(false));

  const code = params?.referrerCode;
  // Without a code nothing is written, so one stored earlier stays. The effect runs again if the
  // open screen receives a different code.
  useEffect(() => {
    if (!code) return;
    manager.setReferrerCode(code);
    manager.setShouldHitCouponApi(true);
  }, [code]);
  // The keys make React build a new container for another page and a new survey for another order,
  // so no component state is carried over.
  return (
    <Screen scrolls={false}>
      <CMSContainer
        key={pageId}
        identifier={pageId}
        belowSearch={isCompact => <BusinessUnitBlock {...businessUnits} isCompact={isCompact} />}
      />
      <BiometricOffer />
      {!!orderId && (
        <NPS key={orderId} orderId={orderId} eventName={NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE} />
      )}
    </Screen>
  );
}

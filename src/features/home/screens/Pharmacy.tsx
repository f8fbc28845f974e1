import { useEffect, useState } from 'react';
import { NPS_SHOW_FROM } from '@/features/surveys/shared/rules';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { UserManager } from '@/base/store/singletons/userManager';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { CMSContainer } from '@/features/content/shared/CMSContainer';
import { BusinessUnitBlock } from '@/features/content/shared/BusinessUnitBlock';
import { useBusinessUnits } from '@/features/content/shared/useBusinessUnits';
import { useDeliveredOrder } from '../logic/useDeliveredOrder';
import { usePharmacyStart } from '../logic/usePharmacyStart';
import { NPS } from '@/features/surveys/shared/NPS';

const manager = UserManager.getInstance();

/** The home of the online pharmacy. From there one changes to the other sides of the group. */
export function Pharmacy({ route: { params } }: ScreenProps<'Pharmacy'>) {
  const [pageId, setPageId] = useState('epharmacy');
  const orderId = useDeliveredOrder();
  const sides = useBusinessUnits(pageId, setPageId);
  usePharmacyStart();
  // For reports: products added from here weren't found by a suggestion.
  useOnVisible(() => manager.setIsFromSuggestion(false));

  const code = params?.referrerCode;
  useEffect(() => {
    if (!code) return;
    manager.setReferrerCode(code);
    manager.setShouldHitCouponApi(true);
  }, [code]);
  return (
    <Screen scrolls={false}>
      <CMSContainer
        key={pageId}
        identifier={pageId}
        belowSearch={isCompact => <BusinessUnitBlock {...sides} isCompact={isCompact} />}
      />
      <BiometricOffer />
      {!!orderId && (
        <NPS key={orderId} orderId={orderId} eventName={NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE} />
      )}
    </Screen>
  );
}

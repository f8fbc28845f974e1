import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { supportedCountryCodes } from '@/base/constants/app';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import type { SavedAddress } from '../data/addressDetails';
import type { LocationSelectionParams } from './addressScreenParams';

/** Tells the user that the pharmacy doesn't deliver to a place, and offers the waiting list. */
export function useWaitlistOffer({ page_type, screen_name, referrer_page }: LocationSelectionParams) {
  const [odaAddress, setOdaAddress] = useState<SavedAddress>();
  const manager = UserManager.getInstance();
  return {
    /** The address whose waiting list is offered now. */
    odaAddress,
    showOutOfArea(address: SavedAddress) {
      void createEvent(GA_SCREEN_VIEW.OUT_OF_DELIVERY_AREA, {
        page_type,
        screen_name,
        referrer_page,
        pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
        search_location: address.cityName,
      });
      // There is no waiting list in the Emirates. In other markets, the app offers it once after each start.
      const hasList = processValues.countryCode !== supportedCountryCodes.AE;
      if (hasList && !manager.getIsLeadPromptShown()) setOdaAddress(address);
      else informationToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
    },
    hideODABottomSheet() {
      manager.setIsLeadPromptShown(true);
      setOdaAddress(undefined);
    },
  };
}

/*
 * Shows services side by side as cards and marks those that the user has saved. The saved state
 * comes from a list of ids, not of whole services, and each card looks itself up in it when it is
 * drawn. A press on a card first reports the selection to analytics and then opens the page.
 */
import { analyticsSearchSelectItemEvent } from '@/base/analytics/events/homecare';
import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { CardRow } from '@/components/carousel/CardRow';
import { sendRequest } from '@/server/network/sendRequest';
import { getWishListHomecareSkuIDs } from '../data/savedServices';
import type { HomecareItem } from '../data/services';
import { useSavedServices } from '../logic/useSavedServices';
import { useServicePage } from '../logic/useServicePage';
import { ServiceCartItem } from './ServiceCartItem';

interface Props {
  items: readonly HomecareItem[];
  /** The screen and section of the row, for analytics. */
  analyticsContext: { sectionName?: string; screenName?: string; pageType?: string };
}

/**
 * Defined outside the component, so the hook gets the same function in each render.
 */
const readIds = () => sendRequest(getWishListHomecareSkuIDs);

/** Services at home side by side. A press on one opens its screen. */
export function ServiceRow({ items, analyticsContext }: Props) {
  const t = useText();
  const openPage = useServicePage();
  const { saved, change } = useSavedServices(readIds, {
    screenName: t('GAHomecare.Homepage'),
    route: { name: t('ServiceAndPackage.HomeCareServiceCarousels') },
  });

  // Cards get this function only if openPage exists. Without it they can't be pressed, and no
  // selection is reported either.
  function open(item: HomecareItem) {
    analyticsSearchSelectItemEvent({ item, ...analyticsContext });
    openPage?.(item);
  }
  return (
    <CardRow
      hasLinks
      {...renderAutomationIDs(HomecareAutomationIds.HC_HOMEPAGE.SERVICE_CAROUSEL)}
      data={items}
      keyExtractor={({ hisid }) => String(hisid)}
      renderItem={({ item }) => {
        // The saved ids are texts, while hisid may be of another type, hence the conversion. As
        // long as no ids have been read, the service counts as not saved.
        const isSaved = !!saved.data?.includes(String(item.hisid));
        return (
          <ServiceCartItem
            item={item}
            onPress={openPage && (() => open(item))}
            isSaved={isSaved}
            onChangeSaved={() => change(item, isSaved)}
            analyticsContext={analyticsContext}
          />
        );
      }}
    />
  );
}

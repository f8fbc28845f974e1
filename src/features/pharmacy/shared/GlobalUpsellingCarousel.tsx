/*
 * Requests products and banners for a subject and a delivery zone, and shows them as two rows
 * under one title. The answer feeds the product row, the banner row and the analytics events
 * alike, so they share its title. A `visit` leaves out the banners and adds its details to the
 * events. The product row reports itself when it comes into view, while the heading opens the link
 * that came with the answer.
 */
import { StyleSheet, View } from 'react-native';
import {
  analyticsViewItemCrossModuleList,
  handleCrossModuleViewAllClick,
} from '@/base/analytics/events/crossModule';
import { CROSSMODULE_COMPONENT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { useZone } from '@/features/places/shared/useZone';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { BannersCarousel } from '../components/BannersCarousel';
import { TitleHeading } from '../components/TitleHeading';
import { landing } from '../data/landing';
import { toSectionItem } from '../logic/toSectionItem';
import type { AnalyticsContext } from './analyticsContext';
import { ProductRow } from './ProductRow';
import { useCarousel } from './useCarousel';

interface Props {
  /** The subject of the page, such as a speciality as `key`. */
  requestParam: Readonly<Record<string, string>>;
  page: AnalyticsContext['page'];
  /** Set on the pages of a visit. They have banners of their own, so they don't show those of the pharmacy. */
  visit?: AnalyticsContext['visit'];
}

/** The pharmacy's products on a page of another feature. Renders nothing if there are none, or no delivery zone. */
export function GlobalUpsellingCarousel({ requestParam, page, visit }: Props) {
  const zone = useZone();
  // Entries with an empty text are dropped. `{ key: '' }` leaves an empty list, and then `null` is
  // passed below in place of a query.
  const subject = Object.entries(requestParam).filter(([, text]) => text);
  const { data } = useOptionalQuery(subject.length && zone ? { subject, zone } : null, async query => {
    // The values are encoded before they become parameters: "Skin & hair" is sent as
    // "Skin%20%26%20hair". The zone is added last, so it wins over an entry of `requestParam` with
    // the same name.
    const encoded = query.subject.map(([name, text]) => [name, encodeURIComponent(text)]);
    const params = { ...Object.fromEntries(encoded), zone: query.zone };
    return (await sendRequest(landing.commands.getCrossModuleComponentData, { params, showLoader: false }))
      .body?.data;
  });
  const { title = '', isViewAll, redirectionUrl } = data ?? {};
  // Gets an empty list until there is an answer, because the hook has to run on every render.
  const { products } = useCarousel({ data: data?.products ?? [] });
  const banners = visit ? [] : (data?.banners ?? []);
  const { speciality, mode, doctor, facility } = visit ?? {};
  const reportOnce = useImpressionFilter();
  // The fields after `page` replace those of the same name in it, even with undefined when there
  // is no visit.
  const reportView = () =>
    analyticsViewItemCrossModuleList({
      section: title,
      products,
      page: {
        ...page,
        pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
        speciality,
        appointment_mode: mode,
        doctor_name: doctor,
        facility_name: facility,
      },
    });
  // Stays below the hooks, since React needs them in the same order on each render.
  if (!products.length && !banners.length) return null;

  // The click is reported just for a visit, but the link opens in both cases.
  function openAll() {
    if (visit)
      handleCrossModuleViewAllClick(
        {
          screenName: page.screen_name,
          pageType: page.page_type,
          referrerPage: page.referrer_page,
          specialityName: speciality,
          doctorName: doctor,
          facilityName: facility,
        },
        title,
      );
    void openDeepLink(DEEPLINK_FROM.NORMAL, { link: redirectionUrl });
  }
  // The heading gets its action only if the answer has both `isViewAll` and an address to open.
  // The constant 0 given to `reportOnce` makes the row one impression, however many products it
  // has.
  return (
    <View style={styles.section}>
      <TitleHeading title={title} onViewAll={isViewAll && redirectionUrl ? openAll : undefined} />
      {products.length > 0 && (
        <InViewPort style={styles.row} onChange={isVisible => isVisible && reportOnce(0, reportView)}>
          <ProductRow products={products} analyticsContext={{ section: title, page, visit }} isSmall />
        </InViewPort>
      )}
      {banners.length > 0 && (
        <View style={styles.row}>
          <BannersCarousel
            section={{ items: banners.map(toSectionItem), title }}
            analytics={{
              screenName: page.screen_name ?? '',
              pageType: page.page_type,
              slot: 'PLP - Top',
              name: CROSSMODULE_COMPONENT,
            }}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  // The rows scroll to the edges of the window.
  row: { marginHorizontal: -16 },
});

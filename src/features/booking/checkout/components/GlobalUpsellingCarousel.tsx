import type { Appointment } from 'fhir/r4';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  analyticsViewItemCrossModuleList,
  handleCrossModuleViewAllClick,
} from '@/base/analytics/events/crossModule';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { landing } from '@/features/pharmacy/data/landing';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { useCarousel } from '@/features/pharmacy/shared/useCarousel';
import { useZone } from '@/features/places/shared/useZone';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { TitleHeading } from './TitleHeading';

const page = {
  screen_name: GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN,
  page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  referrer_page: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
};

/** The pharmacy's products for the speciality of a visit. Nothing if it doesn't deliver or has none. */
export function GlobalUpsellingCarousel({ booking }: { booking: Appointment }) {
  const zone = useZone();
  const speciality = getSpeciality(booking);
  const { data } = useRead(speciality && zone ? { speciality, zone } : null, async wanted => {
    const key = encodeURIComponent(wanted.speciality.toLowerCase());
    const params = { key, zone: wanted.zone };
    return (await ask(landing.commands.getCrossModuleComponentData, { params, showLoader: false })).body
      ?.data;
  });
  const { title = '', isViewAll, redirectionUrl } = data ?? {};
  const { products } = useCarousel({ data: data?.products ?? [] });
  const mode = getExtension(booking.extension, 'appointmentMode');
  const [doctor, facility] = [getDoctorName(booking), getHospitalName(booking)];
  useEffect(() => {
    if (!products.length) return;
    analyticsViewItemCrossModuleList(title, products, '', '', {
      ...page,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      speciality,
      appointment_mode: mode,
      doctor_name: doctor,
      facility_name: facility,
    });
  }, [data, !products.length]);
  if (!products.length) return null;

  function openWhole() {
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
  return (
    <View style={styles.section}>
      <TitleHeading title={title} onViewAll={isViewAll && redirectionUrl ? openWhole : undefined} />
      <View style={styles.row}>
        <ProductRow
          products={products}
          around={{ section: title, page, visit: [speciality, mode, doctor, facility] }}
          isSmall
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  // The row scrolls to the edges of the window.
  row: { marginHorizontal: -16 },
});

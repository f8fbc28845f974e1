/*
 * Offers pharmacy products that suit the speciality of a booked visit, below a title that comes
 * with them. The speciality and the user's zone together form the request, its answer fills the
 * row, and each new answer with products is reported to analytics. As long as there are no
 * products, nothing is drawn.
 */
import type { Appointment } from 'fhir/r4';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getDoctorName, getHospitalName, getSpeciality, textOf } from '@/base/analytics/appointment';
import { analyticsViewItemCrossModuleList } from '@/base/analytics/events/crossModule';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { userZone } from '@/base/helpers/zones';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { landing } from '@/features/pharmacy/data/landing';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { updateZoneSelector } from '@/features/places/data/selectors';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

const page = {
  screen_name: GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN,
  page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  referrer_page: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
};

/** What the pharmacy has for the speciality of a visit. Nothing where it doesn't deliver, or has nothing to say. */
export function ProductsForVisit({ booking }: { booking: Appointment }) {
  const { text, typography } = useTokenizedTheme();
  // Drawn again when another address is chosen.
  useSelector(updateZoneSelector());
  // Joined into one string for the request. An empty list gives an empty string, and then nothing
  // is asked for, just as without a speciality.
  const zone = userZone().join(',');
  const speciality = getSpeciality(booking);
  const { data } = useRead(speciality && zone ? { speciality, zone } : null, async wanted => {
    // The key is in lower case and encoded, so "Eye Care" would become "eye%20care".
    const key = encodeURIComponent(wanted.speciality.toLowerCase());
    const params = { key, zone: wanted.zone };
    return (await ask(landing.commands.getCrossModuleComponentData, { params, showLoader: false })).body
      ?.data;
  });
  // Covers the time before the answer and an answer without data, so the code below can rely on a
  // title and a list.
  const { title = '', products = [] } = data ?? {};
  // Depends on the answer alone, so that drawing the component again doesn't report the same list
  // twice. An empty list isn't reported, as the user sees nothing of it.
  useEffect(() => {
    if (!products.length) return;
    analyticsViewItemCrossModuleList(title, products, '', '', {
      ...page,
      speciality,
      appointment_mode: textOf(booking, 'appointmentMode'),
      doctor_name: getDoctorName(booking),
      facility_name: getHospitalName(booking),
    });
  }, [data]);
  // Has to stay below the hooks, because React needs them to run in the same order on every
  // render.
  if (!products.length) return null;
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[typography.headline_bold, { color: text.text_heading }]}>
        {title}
      </Text>
      <View style={styles.row}>
        <ProductRow products={products} around={{ section: title, page }} isSmall />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  // It scrolls to the edges of the window.
  row: { marginHorizontal: -16 },
});

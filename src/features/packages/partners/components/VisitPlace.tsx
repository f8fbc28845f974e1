/*
 * Shows the chosen place for a booking and lets the buyer change it. The choice itself lives in
 * `checkout`: the component reads the clinic or the delivery address from it and sends changes
 * back through `setOption` and `setClinic`. Only the visibility of the address sheet is local. The
 * button leads to a separate screen for clinics and to the sheet for addresses, and the row gives
 * way to an error or a placeholder while the address can't be shown.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { Skeleton } from '@/components/loaders/Skeleton';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { usePartnerCheckout } from '../logic/usePartnerCheckout';

/** The placeholder for the address while it is loading. */
const addressShapes = [{ height: 78, borderRadius: 12 }];

/** The buyer chooses a clinic, or the address for a visit at home. */
export function VisitPlace({ checkout }: { checkout: ReturnType<typeof usePartnerCheckout> }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  // The sheet reports only that it closes. The address to show is read from `checkout.delivery`,
  // not handed back here.
  const [isOpen, setIsOpen] = useState(false);
  const { offer, facilitiesQuery, isAtClinic, clinic, clinics, delivery } = checkout;
  const { address } = delivery;
  // The `return` keeps the address sheet and its analytics event out of the clinic path. The
  // clinic screen gets the setter as a parameter, so a choice there can go straight into the
  // checkout.
  function openPicker() {
    if (isAtClinic)
      return navigation.navigate('ClinicSelectionScreen', {
        clinics,
        selectedClinic: clinic,
        setSelectedClinic: checkout.setClinic,
        pageDetail: offer,
      });
    // `void` marks the result as deliberately not awaited, so the sheet opens without waiting for
    // the event.
    void createEvent(GA_RX_PREORDER.CHANGE_LOCATION, checkout.page);
    setIsOpen(true);
  }
  // One value drives the row: with no clinic chosen it is undefined, so the text asks for a clinic
  // and the button offers to choose instead of change. The warning colour also needs
  // `missingChoice` to be 'place', and goes as soon as a place is there.
  const place = isAtClinic ? clinic?.name : address && addressLine(address);
  // An error comes before loading, and the placeholder needs `isLoaded` to be false, so a refetch
  // after a first load keeps the row on screen. The switch between clinic and home appears only if
  // the offer allows both.
  return (
    <Section title={t('PartnerPackage.where')}>
      {!!facilitiesQuery.error && (
        <SectionError
          message={t('PartnerPackage.housesUnread')}
          isLoading={facilitiesQuery.isFetching}
          onRetry={facilitiesQuery.refetch}
        />
      )}
      {offer.service_available_at === 'both' && (
        <SegmentControl
          isEdit
          segments={[
            { key: 'clinic', label: t('MyPackage.atClinic') },
            { key: 'home', label: t('MyPackage.atHome') },
          ]}
          value={checkout.option}
          onPressSegment={(_, key) => checkout.setOption(key)}
        />
      )}
      {delivery.error ? (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={delivery.isFetching}
          onRetry={delivery.refetch}
        />
      ) : delivery.isFetching && !delivery.isLoaded ? (
        <Skeleton shapes={addressShapes} />
      ) : (
        <SensitiveView style={styles.row}>
          <View style={styles.texts}>
            <Text
              style={[styles.name, checkout.problems.missingChoice === 'place' && !place && styles.lacking]}
            >
              {place || t(isAtClinic ? 'PackageDetails.chooseClinic' : 'PartnerPackage.needsAddress')}
            </Text>
            {isAtClinic && !!clinic?.distance && <Text style={styles.distance}>{clinic.distance}</Text>}
          </View>
          {/* Guests have no addresses yet. */}
          {(isAtClinic || !checkout.isGuest) && (
            <Press
              onPress={openPicker}
              pressedOpacity={0.6}
              accessibilityLabel={t(place ? 'PartnerPackage.changePlace' : 'PartnerPackage.choosePlace')}
              style={styles.button}
            >
              <Text style={styles.change}>
                {t(place ? 'servicePageCheckout.patientDetails.change' : 'PartnerPackage.choose')}
              </Text>
            </Press>
          )}
        </SensitiveView>
      )}
      {!!delivery.unavailableText && <ErrorLine text={delivery.unavailableText} />}
      <AddressListBottomSheet
        visible={isOpen}
        showDiffLocationButton={false}
        onClose={() => setIsOpen(false)}
      />
    </Section>
  );
}

/**
 * `lacking` has to follow `name` in the style array, because the later colour wins.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    texts: { flex: 1, gap: 4 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    lacking: { color: text.caution_action },
    distance: { ...typography.content_regular, color: text.text_body },
    button: { minHeight: 44, justifyContent: 'center' },
    change: { ...typography.content_bold, color: text.action },
  });

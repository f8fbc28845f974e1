import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { InputText } from '@/components/fields/InputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { QueryBody } from '@/components/screen/QueryBody';
import { Section } from '@/components/screen/Section';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { CarePatient } from '../../components/CarePatient';
import { VisitCard } from '../../components/VisitCard';
import { getBookingDetail } from '../../data/bookings';
import { careCartItems } from '../../data/cartRecord';
import { holdEnd } from '../../logic/holdEnd';
import { requiredDocumentsText } from '../../logic/requiredDocumentsText';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { CaregiverGenderPicker } from '../components/CaregiverGenderPicker';
import { CarePaymentScreen } from '../components/CarePaymentScreen';
import { DocumentsSection } from '../components/DocumentsSection';
import { HoldCountdown } from '../components/HoldCountdown';
import { PaymentSection } from '../components/PaymentSection';
import { addCatalogueDetails, reportCheckout } from '../logic/careReports';
import { useCareDocuments } from '../logic/useCareDocuments';
import { useCarePayment } from '../logic/useCarePayment';
import { useVisitNotes } from '../logic/useVisitNotes';

const readBooking = (id: string) => sendRequest(getBookingDetail, { params: { id } });

/** The last step before visits are booked: documents, wishes and the payment, while the chosen times are held. */
export function CareCheckout({ route: { params } }: ScreenProps<'HomecareCheckout'>) {
  const t = useText();
  const { dispatch } = useNavigation();
  const { tempID: id } = params;
  const query = useQuery(id, readBooking);
  const booking = query.data;
  const { visits, details } = useBookedVisits(booking);
  const notes = useVisitNotes(booking);
  const { gender, symptoms } = notes;
  const [isExpired, setIsExpired] = useState(false);
  const [hasTried, setHasTried] = useState(false);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'documents'>();
  const [cart] = useState(useSelector(careCartItems));
  const cartItems = addCatalogueDetails(cart, details.data);
  const documents = useCareDocuments(booking, notes, details.data);
  const payment = useCarePayment({
    id,
    isHeld: true,
    booking,
    selectedMethod: notes.method,
    choose: method => notes.change(() => ({ method })),
    notes: notes.requestFields,
    requestDigest: params.requestDigest,
    cart: cartItems,
    records: details.data,
  });

  const services = details.data ?? [];
  const isDocumentMissing = !!requiredDocumentsText(services) && !documents.files.length;
  const areDetailsSettled = !!(details.data || details.error);
  useEffect(() => {
    if (booking && areDetailsSettled) reportCheckout(booking, cartItems);
  }, [booking?.bookingId, areDetailsSettled]);

  // A patient who is paying at this moment learns this from the payment.
  useEffect(() => {
    if (isExpired && !payment.isPaying) payment.endHold();
  }, [isExpired, payment.isPaying]);

  function pay() {
    setHasTried(true);
    if (!isDocumentMissing) return payment.pay();
    documents.reportMissingDocument();
    scrollToField('documents');
  }
  const end = booking && holdEnd(booking);
  // Closes the screens in between, whose times are no longer held.
  function chooseTimes() {
    params.refreshScreen?.(true);
    dispatch(StackActions.popTo('HCCart'));
  }
  return (
    <>
      <CarePaymentScreen
        title={t('CareCheckout.title')}
        payment={payment}
        onPay={pay}
        // Until the services are known, it is unknown whether they need a prescription.
        isDisabled={isExpired || !details.data || documents.isBusy}
        scroller={scroll}
        above={end && <HoldCountdown end={end} onEnd={() => setIsExpired(true)} />}
      >
        <QueryBody query={query}>
          {() => (
            <>
              <Section title={t('HomecareCheckout.appointmentDetails')}>
                <CarePatient {...booking?.customerInfo} />
                {visits.map((visit, index) => (
                  <VisitCard
                    key={visit.consignmentId}
                    visit={visit}
                    number={visits.length > 1 ? index + 1 : undefined}
                  />
                ))}
              </Section>
              <View {...getFieldProps('documents')}>
                <QueryBody query={details}>
                  {() => (
                    <DocumentsSection
                      documents={documents}
                      services={services}
                      isMissing={hasTried && isDocumentMissing}
                    />
                  )}
                </QueryBody>
              </View>
              <CaregiverGenderPicker
                gender={gender}
                onChoose={selectedGender => notes.change(() => ({ gender: selectedGender }))}
              />
              <Section title={t('HomecareCheckout.symptomsTitle')} text={t('HomecareCheckout.symptomsDesc')}>
                <SensitiveView>
                  <InputText
                    placeholder={t('HomecareCheckout.symptomsPlaceholder')}
                    textValue={symptoms}
                    onChangeText={text => notes.change(() => ({ symptoms: text }))}
                    inputProps={{ multiline: true, accessibilityLabel: t('HomecareCheckout.symptomsTitle') }}
                    customTextInputContainerStyle={styles.symptoms}
                  />
                </SensitiveView>
              </Section>
              <PaymentSection payment={payment} defaultPointsRate={0} />
            </>
          )}
        </QueryBody>
      </CarePaymentScreen>
      {payment.notice === 'unpaidOrderGone' && (
        <NoticeSheet
          title={t('HomecareCheckout.sessionExpiredTitle')}
          text={t('HomecareCheckout.sessionExpiredDesc')}
          actions={[{ title: t('HomecareCheckout.selectSlots'), onPress: chooseTimes }]}
          onClose={chooseTimes}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ symptoms: { minHeight: 110 } });

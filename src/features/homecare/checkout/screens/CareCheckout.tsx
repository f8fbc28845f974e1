import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { InputText } from '@/components/fields/InputText';
import { QueryBody } from '@/components/screen/QueryBody';
import { Section } from '@/components/screen/Section';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { CarePatient } from '../../components/CarePatient';
import { VisitCard } from '../../components/VisitCard';
import { getBookingDetail } from '../../data/bookings';
import { careCartItems } from '../../data/cartRecord';
import { documentsFor } from '../../logic/documentsFor';
import { holdEnd } from '../../logic/holdEnd';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { CarerChoice } from '../components/CarerChoice';
import { DocumentsPart } from '../components/DocumentsPart';
import { HoldClock } from '../components/HoldClock';
import { PayingFrame } from '../components/PayingFrame';
import { PaymentPart } from '../components/PaymentPart';
import { linesInFull, reportCheckout } from '../logic/careReports';
import { useCareDocuments } from '../logic/useCareDocuments';
import { useVisitNotes } from '../logic/useVisitNotes';
import { useCarePayment } from '../logic/useCarePayment';

const readBooking = (id: string) => sendRequest(getBookingDetail, { params: { id } });

/** The last step before somebody comes: papers, wishes and the payment, while the chosen times are kept. */
export function CareCheckout({ route: { params } }: ScreenProps<'HomecareCheckout'>) {
  const t = useText();
  const { dispatch } = useNavigation();
  const { tempID: id } = params;
  const read = useQuery(id, readBooking);
  const booking = read.data;
  const { visits, details } = useBookedVisits(booking);
  const notes = useVisitNotes(booking);
  const { gender, symptoms } = notes;
  const [isExpired, setIsExpired] = useState(false);
  const [isTried, setIsTried] = useState(false);
  const { scroll, at, scrollToField } = useScrollToField<'documents'>();
  const [cart] = useState(useSelector(careCartItems));
  const lines = linesInFull(cart, details.data);
  const documents = useCareDocuments(booking, notes, details.data);
  const payment = useCarePayment({
    id,
    isHeld: true,
    booking,
    told: notes.told,
    wish: params.wish,
    cart: lines,
    records: details.data,
  });

  const services = details.data ?? [];
  const isLacking = !!documentsFor(services) && !documents.files.length;
  const isAnswered = !!(details.data || details.error);
  useEffect(() => {
    if (booking && isAnswered) reportCheckout(booking, lines);
  }, [booking?.bookingId, isAnswered]);

  // Whoever is paying just then finds out from the payment.
  useEffect(() => {
    if (isExpired && !payment.isPaying) payment.endHold();
  }, [isExpired, payment.isPaying]);

  function pay() {
    setIsTried(true);
    if (!isLacking) return payment.pay();
    documents.reportLack();
    scrollToField('documents');
  }
  const end = booking && holdEnd(booking);
  // Closes the pages in between: their times are lost.
  function chooseTimes() {
    params.refreshScreen?.(true);
    dispatch(StackActions.popTo('HCCart'));
  }
  return (
    <>
      <PayingFrame
        title={t('CareCheckout.title')}
        payment={payment}
        onPay={pay}
        // Until the services are known, nobody can say whether they need a prescription.
        isDisabled={isExpired || !details.data || documents.isBusy}
        scroller={scroll}
        above={end && <HoldClock end={end} onEnd={() => setIsExpired(true)} />}
      >
        <QueryBody query={read}>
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
              <View {...at('documents')}>
                <QueryBody query={details}>
                  {() => (
                    <DocumentsPart
                      documents={documents}
                      services={services}
                      isLacking={isTried && isLacking}
                    />
                  )}
                </QueryBody>
              </View>
              <CarerChoice gender={gender} onChoose={chosen => notes.change(() => ({ gender: chosen }))} />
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
              <PaymentPart payment={payment} defaultPointsRate={0} />
            </>
          )}
        </QueryBody>
      </PayingFrame>
      {payment.notice === 'lost' && (
        <NoticeSheet
          title={t('HomecareCheckout.sessionExpiredTitle')}
          text={t('HomecareCheckout.sessionExpiredDesc')}
          answers={[{ title: t('HomecareCheckout.selectSlots'), onPress: chooseTimes }]}
          onClose={chooseTimes}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ symptoms: { minHeight: 110, alignItems: 'flex-start' } });

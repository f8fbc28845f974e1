import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { EXISTING } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { TRUE } from '@/base/constants/app';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { Graphic } from '@/components/images/Graphic';
import { preferredAddress } from '@/features/places/data/savedAddresses';
import { addressLine } from '@/features/places/shared/addressText';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useMinutesSince } from '../logic/useMinutesSince';
import { DoctorCardVCPostConsultation } from '../shared/DoctorCardVCPostConsultation';
import type { AppointmentView } from '../shared/readAppointment';
import { Steps } from '../shared/Steps';
import { CallCentreLine } from './CallCentreLine';

const reportView = () =>
  void createEvent(GA_LOG_EVENT_HOME.SCREEN_VIEW, {
    screen_name: GA_EVENT_SCREEN_NAMES.APPOINTMENT_SUMMARY,
    page_type: GA_EVENT_PAGE_TYPE.APPOINTMENT_SUMMARY_PAGE,
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    referrer_page: GA_EVENT_SCREEN_NAMES.INSTANT_GP_CHECKOUT_STEP_2,
    cdp_covered: TRUE,
    cdp_user_type: EXISTING,
  });

/** Explains the next steps: the prescription, and the delivery of the medicines. */
function WhatsNextSection({ booking }: { booking: AppointmentView }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const addressId = booking.rxDeliveryAddressId;
  const { address, isOutside } = useDeliveryAddress({
    addressId,
    selectInitialAddress: preferredAddress,
    service: 'pharmacy',
  });
  const isDelivered = booking.isPreOrdered && !!address && !isOutside;
  return (
    <ExpandableCard title={t('OrderSuccess.whatNext')} shouldExpandCard>
      <Steps
        steps={[
          { text: t('ThankYou.afterConsultation') },
          {
            text: t(isDelivered ? 'cdmAppointmentSummary.brought' : 'cdmAppointmentSummary.chooseAddress'),
            below: isDelivered && (
              <SensitiveView style={styles.address}>
                {!!address.userName && <Text style={styles.name}>{address.userName}</Text>}
                <Text style={styles.text}>{addressLine(address)}</Text>
              </SensitiveView>
            ),
          },
          ...(isDelivered ? [{ text: t('ThankYou.payAtDelivery') }] : []),
          { text: t('CDM.finalText') },
        ]}
      />
    </ExpandableCard>
  );
}

interface Props {
  booking: AppointmentView;
  callEndTime: string;
}

/** Shown right after a video visit of the programme for people with a chronic illness. */
export function CDMAppointmentSummary({ booking, callEndTime }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const minutesAgo = useMinutesSince(callEndTime);
  useEffect(reportView, []);
  return (
    <>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('cdmAppointmentSummary.consultationCompleted')}
          </Text>
          <SensitiveView>
            <Text style={[styles.text, styles.sentence]}>
              <Text style={styles.name}>{getFamilyMemberName(booking.patient)}</Text>
              {t('cdmAppointmentSummary.consultationCompletedDescription', {
                doctorname: booking.doctor.name,
              })}
            </Text>
          </SensitiveView>
        </View>
        <Graphic source={InsuranceImages.SUCCESS_PLACEHOLDER} style={styles.picture} />
      </View>
      <DoctorCardVCPostConsultation booking={booking} minutesAgo={minutesAgo} />
      <WhatsNextSection booking={booking} />
      <CallCentreLine question={t('cdmAppointmentSummary.assistanceMessage')} />
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1, gap: 8 },
    title: { ...typography.title_bold, color: text.text_heading },
    // The text begins with a name, which may be written in another script.
    sentence: { writingDirection: isRTL() ? 'rtl' : 'ltr' },
    picture: { width: 88, height: 88 },
    address: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: surface.surface_primary_lighter },
    name: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });

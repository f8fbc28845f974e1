import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { convertToGST, getDayName } from '@/base/helpers/marketTime';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { addNight } from '@/components/booking/dayNames';
import { useToday } from '@/components/booking/useToday';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { DoctorPhoto } from '@/features/doctors/shared/DoctorPhoto';
import { useClinicContact, type Clinic } from '@/features/doctors/shared/useClinicContact';

const ids = AutomationIds.CHECKOUT;
const { CALL_BUTTON, HOSPITAL_NAMEL, MAP_BUTTON } = AutomationIds.BOOKING_CONFIRMATION_SCREEN;
const { CALL_ICON_WHITE, DR_IMAGE, LOCATION_ICON_WHITE } = AutomationIds.DOCTOR_APPOINTMENT_DETAIL;

const buttons = { callButton: ids.CALL_ICON_VW, mapButton: ids.MAP_ICON_VW };
const checkout = {
  ...buttons,
  photo: ids.PROFILE_ICON,
  doctor: ids.DOCTOR_TITLE,
  speciality: ids.DESCRIPTION,
  day: [ids.DATE_ICON],
  time: [ids.START_ICON],
  kind: [ids.APPOINTMENT_ICON, ids.APPOINTMENT_TYPE],
  clinic: ids.HOSPITAL_NAME,
  call: ids.IC_CALL_WITH_WHITE_BG,
  map: ids.IC_MAP_WITH_WHITE_BG,
};

/** Test tools find these elements by different automation ids on each page. */
const idsByPage = {
  checkout,
  regularCheckout: {
    ...buttons,
    photo: 'profile_Icon',
    doctor: 'title_Doctor',
    speciality: 'description',
    day: ['dateIcon', 'date'],
    time: ['start_Icon', 'start_Date'],
    kind: ['appintment_Icon', 'appointment_Type'],
    clinic: 'hospital_Name',
    call: 'IC_CALL_WITH_WHITE_BG',
    map: 'IC_MAP_WITH_WHITE_BG',
  },
  confirmation: {
    ...checkout,
    photo: DR_IMAGE,
    doctor: 'doctorName',
    speciality: 'department',
    clinic: HOSPITAL_NAMEL,
    callButton: CALL_BUTTON,
    call: CALL_ICON_WHITE,
    mapButton: MAP_BUTTON,
    map: LOCATION_ICON_WHITE,
  },
};

interface Props {
  doctor: { id?: string; name: string; speciality?: string; picture?: string };
  start: string;
  isVideo: boolean;
  clinic: Clinic;
  page?: keyof typeof idsByPage;
}

/** Doctor, time and place of a visit. */
export function VisitDetails({ doctor, start, isVideo, clinic, page = 'checkout' }: Props) {
  const pageIds = idsByPage[page];
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  const clinicActions = useClinicContact(clinic, doctor.id);
  const day = convertToGST({ timeString: start });
  const time = getLocalizedTimeWithMeridiem(
    convertToGST({ timeString: start, format: DATE_FORMATTER.hhmmA }),
  );
  const facts: [ImageSource, string, string[]][] = [
    [
      AppointmentIcons.DATE_ICON,
      `${getDayName(day, today)}\n${formatDate(dayjs.utc(day), 'D MMM')}`,
      pageIds.day,
    ],
    [AppointmentIcons.CLOCK_ICON, addNight(time, start), pageIds.time],
    isVideo
      ? [AppointmentIcons.TELECONSULT_ICON, t('DoctorDetails.video'), pageIds.kind]
      : [AppointmentIcons.INPERSON_ICON, t('DoctorDetails.inPerson'), pageIds.kind],
  ];
  return (
    <>
      <View style={styles.line} {...renderAutomationIDs(ids.DOCTOR_DETAIL_VIEW)}>
        <DoctorPhoto source={doctor.picture} size={56} id={pageIds.photo} />
        <View style={styles.texts}>
          <Text style={styles.name} {...renderAutomationIDs(pageIds.doctor)}>
            {doctor.name}
          </Text>
          {!!doctor.speciality && (
            <Text style={styles.text} {...renderAutomationIDs(pageIds.speciality)}>
              {doctor.speciality}
            </Text>
          )}
        </View>
      </View>
      <View style={[styles.facts, !clinic.name && styles.end]}>
        {facts.map(([icon, text, [iconId, textId]], index) => (
          <View key={index} style={[styles.fact, index > 0 && styles.divided]}>
            <Graphic source={icon} style={styles.icon} {...renderAutomationIDs(iconId)} />
            <Text style={styles.factText} {...renderAutomationIDs(textId)}>
              {text}
            </Text>
          </View>
        ))}
      </View>
      <ZonalTimeTextComponent />
      {!!clinic.name && (
        <View style={styles.line} {...renderAutomationIDs(ids.CLINIC_DETAILS)}>
          <Text style={[styles.clinic, styles.texts]} {...renderAutomationIDs(pageIds.clinic)}>
            {clinic.name}
          </Text>
          <Press
            accessibilityLabel={t('DoctorDetails.contactClinic')}
            onPress={clinicActions.call}
            {...renderAutomationIDs(pageIds.callButton)}
          >
            <Graphic
              source={AppointmentIcons.CALL_ICON_WHITE}
              style={styles.button}
              {...renderAutomationIDs(pageIds.call)}
            />
          </Press>
          {/* A video consultation needs no address. */}
          {!isVideo && (
            <Press
              accessibilityLabel={t('DoctorDetails.location')}
              {...renderAutomationIDs(pageIds.mapButton)}
              onPress={clinicActions.showOnMap}
            >
              <Graphic
                source={AppointmentIcons.LOCATION_ICON_WHITE}
                style={styles.button}
                {...renderAutomationIDs(pageIds.map)}
              />
            </Press>
          )}
        </View>
      )}
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    facts: {
      flexDirection: 'row',
      paddingVertical: 12,
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderColor: border.border_default,
    },
    end: { paddingBottom: 0, borderBottomWidth: 0 },
    fact: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 4 },
    divided: { borderStartWidth: 1, borderColor: border.border_default },
    icon: { width: 20, height: 20, tintColor: text.action },
    factText: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
    clinic: { ...typography.content_semibold, color: text.text_heading },
    button: { width: 44, height: 44 },
  });

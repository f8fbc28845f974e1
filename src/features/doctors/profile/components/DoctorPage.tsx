import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsDoctorDetailsTabsClick } from '@/base/analytics/events/doctorDetails';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import type { CmsDoctorAttributes } from '../../data/types';
import { DoctorInfo } from '../../shared/cards/DoctorInfo';
import { FavouriteButton } from '../../shared/cards/FavouriteButton';
import { formatFreeTime } from '../../shared/cards/freeTimes';
import { Information } from '../../shared/Information';
import { parseModes } from '../../shared/parseModes';
import { toDoctorItem } from '../../shared/toDoctorItem';
import { useFavouriteDoctors } from '../../shared/useFavouriteDoctors';
import type { DoctorPageParams } from '../params';
import { ClinicCard } from './ClinicCard';

interface Props {
  doctor: CmsDoctorAttributes & { id: string };
  params: DoctorPageParams;
}

const modes = {
  'In-Person': { name: 'DoctorDetails.inPersonConsultation', icon: DoctorImages.IN_PERSON_CONSULT },
  Online: { name: 'DoctorDetails.videoConsultation', icon: DoctorImages.VIDEO_CONSULT },
} as const;

export function DoctorPage({ doctor, params }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const favourites = useFavouriteDoctors();
  const today = useToday();
  const [haveFavouritesChanged, setHaveFavouritesChanged] = useState(false);
  const [areAllClinicsShown, setAreAllClinicsShown] = useState(false);
  const { facilityList = [] } = doctor;
  const nextFree = facilityList[0]?.nextAvailableAt || doctor.nextAvailableAt;
  const otherClinicCount = facilityList.length - 1;
  const item = toDoctorItem({ ...doctor, title: doctor.title || null });

  function closeScreen() {
    goBackOrHome();
    if (haveFavouritesChanged) params.callDoctorListApi?.(t('DoctorDetails.doctorDetails'));
  }
  function book() {
    const { profileId, onBook } = params;
    if (params.isFromQuickBook) return params.callback?.(params.bookingIndex);
    if (onBook) {
      navigation.goBack();
      return onBook();
    }
    navigation.dispatch(
      StackActions.push('BookAppointment', {
        selectedDoctor: doctor,
        profileId,
        referrerPage: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      }),
    );
  }

  return (
    <Screen
      style={styles.page}
      header={<WithIconsContainer title={t('DoctorDetails.doctorDetails')} handleNavigation={closeScreen} />}
      footer={<ThemedSubmitButton title={t('DoctorDetails.bookAppointment')} onPress={book} />}
    >
      <View style={styles.doctor}>
        <View style={styles.info}>
          <DoctorInfo doctor={item} />
        </View>
        <FavouriteButton
          doctor={item}
          favourites={{
            ...favourites,
            toggle(changedDoctor) {
              setHaveFavouritesChanged(true);
              favourites.toggle(changedDoctor);
            },
          }}
        />
      </View>
      {!!nextFree && (
        <Text style={styles.free} {...renderAutomationIDs('date_Available')}>
          {t('DoctorPage.nextFree', { time: formatFreeTime(nextFree, today) })}
        </Text>
      )}
      <View style={styles.part}>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('DoctorDetails.doctorAvailableFor')}
        </Text>
        {parseModes(doctor.consultationType).map(({ value }) => (
          <View key={value} style={styles.mode}>
            <Graphic
              source={modes[value].icon}
              style={styles.icon}
              {...renderAutomationIDs('consulation_type')}
            />
            <Text style={styles.modeText} {...renderAutomationIDs('consultation_Text')}>
              {t(modes[value].name)}
            </Text>
          </View>
        ))}
      </View>
      <Information
        doctor={doctor}
        onToggle={title =>
          analyticsDoctorDetailsTabsClick(INITIATION_SOURCES.DOCTOR_DETAILS_PAGE, doctor.id, title)
        }
      />
      <View>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('DoctorDetails.clinics')}
        </Text>
        {facilityList.slice(0, areAllClinicsShown ? undefined : 1).map(clinic => (
          <ClinicCard key={clinic.facilityId} clinicData={clinic} />
        ))}
        {otherClinicCount > 0 && !areAllClinicsShown && (
          <ThemedTransparentButton
            title={t('Clinics.more', { count: otherClinicCount })}
            onPress={() => setAreAllClinicsShown(true)}
            buttonStyle={styles.more}
            textAutomationID={renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.VIEW_MORE)}
          />
        )}
      </View>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 24 },
    doctor: { flexDirection: 'row', gap: 12 },
    info: { flex: 1 },
    free: { ...typography.content_bold, color: text.action },
    part: { gap: 12 },
    heading: { ...typography.subhead_bold, color: text.text_heading },
    mode: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    more: { minHeight: 48 },
    icon: { width: 24, height: 24 },
    modeText: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
  });

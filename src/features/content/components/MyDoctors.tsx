import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { navigationRef } from '@/base/navigation/ref';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton } from '@/components/loaders/Skeleton';
import { doctors as doctorRequests, getMyDoctorList, type MyDoctor } from '@/features/doctors/data/doctors';
import { DoctorPhoto } from '@/features/doctors/shared/DoctorPhoto';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const { DOCTOR_NAME, DOCTOR_PROFILE_IMAGE, DOCTOR_SPECIALITY } = AutomationIds.DOCTOR_CARD;
const { COMMON_INPERSON_ICON, COMMON_WISHLIST_SAVED_ICON } = DoctorImages;
const VISIT_TYPES = { IN_PERSON: 'In-Person', ONLINE: 'Online', BOOKMARK: 'Bookmark' } as const;

function getDoctorImage(visitType?: string) {
  if (visitType === VISIT_TYPES.IN_PERSON) return COMMON_INPERSON_ICON;
  const isSaved = visitType === VISIT_TYPES.ONLINE || visitType === VISIT_TYPES.BOOKMARK;
  return isSaved ? COMMON_WISHLIST_SAVED_ICON : undefined;
}

/** "Dr. Samir Toukan" becomes "Dr. Samir T." */
export const getDoctorName = (name = '') =>
  name.replace(/^(\S+ \S+) (\S).*$/u, (_, first: string, last: string) => `${first} ${last}.`);

function open({ active, doctorId, patientId, doctorName, speciality }: MyDoctor) {
  if (active) {
    const previousScreen = GA_EVENT_PAGE_TYPE.TELECONSULT_HOME;
    return navigationRef.navigate('DoctorBookAppointment', {
      id: doctorId,
      profileId: patientId,
      previousScreen,
    });
  }
  const listingParams = { title: speciality, isFromSpeciality: true };
  navigationRef.navigate('DoctorListing', {
    ...listingParams,
    viaInActiveDoctor: true,
    inActiveDoctorName: doctorName,
    profileId: patientId,
  });
}

const photoShape = { width: 72, height: 72, borderRadius: 36 };
/** Placeholders with the height of the row. */
const placeholders = [
  { width: 160, height: 24 },
  [photoShape, photoShape, photoShape, photoShape],
  { width: '100%', height: 56 },
] as const;

/** The doctors whom the patient has visited or saved. It is hidden if there are none. */
export function MyDoctors({ data }: BlockProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const query = useOptionalQuery({}, () => sendRequest(getMyDoctorList));
  useOnReturn(query.refetch);
  // The stored doctors stay visible until new ones are read, so that the page doesn't jump.
  const storedAnswer = useSelector(doctorRequests.slots.getMyDoctorList).data;
  const isGuest = !useSelector(signedInAccount).userId;
  const list = (query.data ?? storedAnswer)?.data;
  const doctors = [...(list?.doctorList ?? [])].sort((a, b) => a.order - b.order);
  if (!list && query.isFetching && !isGuest) return <Skeleton shapes={placeholders} style={styles.row} />;
  if (!doctors.length) return null;
  return (
    <BlockFrame
      data={{ ...data, title: data.title || t('pellioHomeScreen.myDoctor') }}
      onViewAll={() => navigationRef.navigate('MyDoctor')}
    >
      <SensitiveView>
        <FlatList
          horizontal
          showsHorizontalScrollIndicator={false}
          data={doctors}
          keyExtractor={({ id }) => String(id)}
          contentContainerStyle={styles.row}
          renderItem={({ item }) => (
            <Press onPress={() => open(item)} pressedOpacity={0.6} style={styles.card}>
              <View>
                <DoctorPhoto source={item.doctorImageUrlMobile} size={72} id={DOCTOR_PROFILE_IMAGE} />
                <Graphic source={getDoctorImage(item.visitType)} style={styles.badge} />
              </View>
              <Text numberOfLines={1} style={styles.name} {...renderAutomationIDs(DOCTOR_NAME)}>
                {getDoctorName(item.doctorName)}
              </Text>
              <Text numberOfLines={2} style={styles.speciality} {...renderAutomationIDs(DOCTOR_SPECIALITY)}>
                {item.speciality}
              </Text>
            </Press>
          )}
        />
      </SensitiveView>
    </BlockFrame>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { gap: 12, paddingHorizontal: 16 },
    card: { width: 100, alignItems: 'center', gap: 4 },
    badge: { position: 'absolute', end: -2, bottom: -2, width: 24, height: 24 },
    name: { ...typography.content_bold, marginTop: 4, textAlign: 'center', color: text.text_heading },
    speciality: { ...typography.footer_medium, textAlign: 'center', color: text.text_body },
  });

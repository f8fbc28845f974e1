import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatDistanceAway } from '@/base/helpers/distances';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SelectFacilityCard } from '@/components/cards/SelectFacilityCard';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { DoctorFacility } from '@/features/doctors/data/types';
import { BookingSection } from './BookingSection';

interface Props {
  clinics: readonly DoctorFacility[];
  clinic: DoctorFacility;
  onOpen?: () => void;
  /** Undefined if the clinic can't be changed. */
  onChoose?: (clinic: DoctorFacility) => void;
}

/** The chosen clinic, and the doctor's other clinics. */
export function ClinicCard({ clinics, clinic, onOpen, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  const { distanceInKM: distance } = clinic;
  /** If two clinics have the same name, the patient also needs their areas: "Skin Centre, Dubai Marina". */
  const getName = ({ facilityName, area }: DoctorFacility) =>
    clinics.filter(other => other.facilityName === facilityName).length > 1
      ? preventLineBreaks(joinLabels(facilityName, area))
      : facilityName;
  return (
    <BookingSection
      title={t('DoctorDetails.yourAppointmentWill')}
      action={clinics.length > 1 ? t('BookAppointment.Change') : undefined}
      actionLabel={t('SelectFacility.SelectFacilityTitle')}
      onPress={() => {
        onOpen?.();
        setIsOpen(true);
      }}
    >
      <View style={styles.row}>
        <Graphic source={CommonImages.LOCATION} style={styles.pin} />
        <View style={styles.texts}>
          <Text
            style={styles.name}
            numberOfLines={2}
            {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.FACILTIY_NAME)}
          >
            {getName(clinic)}
          </Text>
          {distance !== undefined && <Text style={styles.distance}>{formatDistanceAway(distance)}</Text>}
        </View>
      </View>
      <BottomModal visible={isOpen} onClose={() => setIsOpen(false)}>
        <OverlayTitle style={styles.title}>{t('SelectFacility.SelectFacilityTitle')}</OverlayTitle>
        <RadioGroup style={styles.clinics}>
          {clinics.map(option => (
            <SelectFacilityCard
              key={option.qmxId}
              item={{
                name: getName(option),
                facilityThumbnailMobile: option.facilityThumbnailMobile,
                distance: option.distanceInKM,
                selected: option.qmxId === clinic.qmxId,
              }}
              onSelectRow={() => {
                setIsOpen(false);
                onChoose?.(option);
              }}
            />
          ))}
        </RadioGroup>
      </BottomModal>
    </BookingSection>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    pin: { width: 24, height: 24 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.content_bold, color: text.text_heading },
    distance: { ...typography.footer_medium, color: text.text_body },
    title: { ...typography.title_bold, paddingHorizontal: 16, color: text.text_heading },
    clinics: { gap: 12, padding: 16 },
  });

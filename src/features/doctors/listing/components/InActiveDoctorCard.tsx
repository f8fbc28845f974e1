/*
 * Shows a dismissible note about a doctor who can't be booked, with a link that dials the support
 * number if there is one. The text comes from the translations, filled with the doctor's name and
 * speciality, and the colours come from the current theme. Closing is remembered only inside the
 * component.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { TextLink } from '@/components/buttons/TextLink';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { Graphic } from '@/components/images/Graphic';

/** Says that the requested doctor can't be booked, and that the list contains other doctors. Can be closed. */
export function InActiveDoctorCard({
  doctorName,
  speciality = '',
}: {
  doctorName: string;
  /**
   * Falls back to an empty text, so the translation never receives undefined.
   */
  speciality?: string;
}) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Lost when the component unmounts, so the note is back the next time it is mounted. New props
  // alone don't reopen it.
  const [isClosed, setIsClosed] = useState(false);
  const callCentre = useSupportNumber(undefined, true);
  // Has to stay below the hooks, because React needs the same hooks in the same order on every
  // render.
  if (isClosed) return null;
  return (
    <View style={styles.note}>
      <Graphic source={DoctorImages.DOCTOR_IMAGE} style={styles.doctor} />
      <Text style={styles.text}>
        {t('DoctorListing.inActiveDoctor', { doctorName, speciality })}
        {!!callCentre && (
          <TextLink onPress={() => void openDielpad(callCentre)} style={styles.number}>
            {keepLeftToRight(callCentre)}
          </TextLink>
        )}
      </Text>
      <Press
        onPress={() => setIsClosed(true)}
        pressedOpacity={0.6}
        accessibilityLabel={t('DoctorListing.closeNotice')}
      >
        <Graphic source={CommonImages.CLOSE} style={styles.close} />
      </Press>
    </View>
  );
}

/**
 * The text takes the width left between the picture and the closing button, so a long name wraps
 * instead of pushing the button out.
 */
const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: {
      flexDirection: 'row',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_error,
      backgroundColor: colors.status_error_50,
    },
    doctor: { width: 40, height: 40 },
    text: { ...typography.content_regular, flex: 1, color: text.text_heading },
    number: { ...typography.content_bold, color: text.action },
    close: { width: 20, height: 20 },
  });

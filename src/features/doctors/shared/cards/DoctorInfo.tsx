/*
 * Lays out a doctor's photo beside a column of texts: tenure label, name, speciality and
 * languages. The name is always rendered, while the other texts drop out when their data is
 * missing or empty. Search terms go only to the name and the speciality, where HighlightedText
 * colours the matches. The tenure label comes either plain or with its own button, as the caller
 * decides.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import type { DoctorItem } from '../../data/types';
import { DoctorPhoto } from '../DoctorPhoto';
import { HighlightedText } from './HighlightedText';
import { Tenure } from './Tenure';
import { TenureLabel } from './TenureLabel';

const ids = AutomationIds.DOCTOR_CARD;

interface Props {
  doctor: DoctorItem;
  searchTerms?: readonly string[];
  /** Turns the label of a long-standing doctor into a button that explains it. Not for use inside another button. */
  explainsTenure?: boolean;
}

/** The name, speciality and languages of a doctor. */
export function DoctorInfo({ doctor, searchTerms = [], explainsTenure }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { languages = [], displayLanguages } = doctor;
  // displayLanguages wins only in a right-to-left language and only if it has entries; an empty
  // list has length 0 and falls back to languages. If the chosen list is empty, the line is left
  // out instead of showing its introduction alone.
  const spokenLanguages = isRTL() && displayLanguages?.length ? displayLanguages : languages;
  return (
    <View style={styles.row} {...renderAutomationIDs(ids.DOCTOR_DETAIL_VIEW)}>
      <DoctorPhoto source={doctor.imageUrl} size={64} id={ids.DOCTOR_PROFILE_IMAGE} />
      <View style={styles.texts}>
        {!!doctor.doctorTenureLabel &&
          (explainsTenure ? (
            <Tenure tenure={doctor.doctorTenureLabel} />
          ) : (
            <TenureLabel tenure={doctor.doctorTenureLabel} />
          ))}
        <HighlightedText
          text={doctor.name}
          searchTerms={searchTerms}
          style={styles.name}
          {...renderAutomationIDs('txt_Name')}
        />
        {!!doctor.specialization && (
          <HighlightedText
            text={doctor.specialization}
            searchTerms={searchTerms}
            style={styles.speciality}
            {...renderAutomationIDs('txt_Speciality')}
          />
        )}
        {spokenLanguages.length > 0 && (
          <Text style={styles.languages} {...renderAutomationIDs('languages')}>
            {`${t('DoctorListing.Speaks')} ${spokenLanguages.join(`${t('BookingConfirmation.comma')} `)}`}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * flex: 1 gives the texts the width that the photo and the gap leave, so long names wrap instead
 * of running off the row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    speciality: { ...typography.content_regular, color: text.text_heading },
    languages: { ...typography.footer_medium, color: text.text_body },
  });

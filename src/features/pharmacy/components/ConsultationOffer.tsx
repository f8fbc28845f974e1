/*
 * Shows a row of text with a button that leads to a video visit. Whether there is a visit to
 * continue decides everything at once: the title, the text, the button's label and the screen that
 * opens. That visit comes from the caller or, failing that, from the Redux store for the same
 * skus.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { endedVisitFor, type EndedVisit } from '../data/endedVisit';

interface Props {
  /** Skus, separated by commas. */
  itemIds: string;
  /**
   * Passed on to whichever screen opens.
   */
  referrerPage: string;
  /** The visit to continue. The default is an ended visit whose patient still waits for the prescription. */
  visit?: EndedVisit;
}

/** Offers a video visit with a doctor who can write the missing prescription, or continues one that has just ended. */
export function ConsultationOffer({ itemIds, referrerPage, visit: visitToContinue }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // Read even when the caller passes a visit, because a hook can't be called conditionally; the
  // caller's visit then wins.
  const visitWithoutPrescription = useSelector(endedVisitFor(itemIds));
  const visit = visitToContinue ?? visitWithoutPrescription;
  // A visit's own fields become the params of its summary, with referrerPage last so that it
  // overrides a field of that name. The skus are sent only when a new visit starts.
  const open = () =>
    visit
      ? navigate('MounjaroAppointmentSummary', { ...visit, referrerPage })
      : navigate('MounjaroLanding', { itemIds, referrerPage });
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.title}>{t(visit ? 'rx.visitIsOver' : 'rx.pdpRxContainerNoPrescription')}</Text>
        {visit ? (
          <Text style={styles.text}>{t('rx.visitIsOverText')}</Text>
        ) : (
          <Text style={styles.text}>
            {`${t('rx.pdpRxContainerNoPrescriptionSubtitle')} `}
            <Text style={styles.title}>{t('rx.pdpRxContainerNoPrescriptionSubtitle2')}</Text>
          </Text>
        )}
      </View>
      <Press onPress={open} pressedOpacity={0.6} style={styles.button}>
        <Text style={styles.label}>
          {t(visit ? 'rx.goOnFromVisit' : 'rx.pdpRxContainerNoPrescriptionConsultNow')}
        </Text>
      </Press>
    </View>
  );
}

/**
 * The texts claim a width of 110 before they grow. In a row 360 wide, 336 remain inside the
 * padding, so a button wider than 336 - 110 - 12 = 214 wraps.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // With large letters, the button moves below the text.
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 12 },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: 110, gap: 2 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    button: {
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 22,
      borderColor: border.border_information,
      backgroundColor: surface.surface_card,
    },
    label: { ...typography.content_bold, color: text.action },
  });

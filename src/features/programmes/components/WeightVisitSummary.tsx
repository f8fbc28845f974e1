/*
 * Shows a finished visit from top to bottom: a heading with the patient's name, a card with the
 * start time, a list of next steps and a line with the call centre's number. Only the name and the
 * start time come from the visit; the rest is translated text, pictures and the number. It loads
 * nothing and doesn't look at whether the products were prescribed, so the parent decides when to
 * show it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { Graphic } from '@/components/images/Graphic';
import { DoctorCardVCPostConsultation } from '@/features/appointments/shared/DoctorCardVCPostConsultation';
import { Steps } from '@/features/appointments/shared/Steps';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { WeightVisit } from '../data/weight';

/** The summary of a video visit of the weight programme, with the next steps. */
export function WeightVisitSummary({ visit: { patientName = '', startTime = '' } }: { visit: WeightVisit }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A `WeightVisit` says nothing about the doctor, so a translated text takes the place of the
  // name, and the card gets an empty speciality and picture.
  const doctor = { name: t('MounjaroAppointmentSummary.doctorType'), speciality: '', picture: '' };
  // The same value is shown as the link and passed to `openDielpad`, so the number that the
  // patient reads is the one that is dialled.
  const number = getCallCentreNumber();
  // Joins three separately translated pieces into one sentence with the middle one in bold. The
  // spaces are added here, so the translations don't need them at their ends: "You can", "proceed"
  // and "and complete" would become "You can proceed and complete". It returns elements and not a
  // string, because the bold piece needs a `Text` of its own.
  const renderSentence = (start: string, boldText: string, end: string) => (
    <>
      {`${start} `}
      <Text style={styles.strong}>{boldText}</Text>
      {` ${end}`}
    </>
  );
  // The two steps are fixed: the first is marked as done whatever the visit contains, and the
  // second isn't. The name is wrapped in `SensitiveView` together with its whole sentence, since
  // the bold and plain parts are rendered as one text.
  return (
    <>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('MounjaroAppointmentSummary.consultationCompleted')}
          </Text>
          <SensitiveView>
            <Text style={styles.text}>
              {getFormattedTextParts(
                t('MounjaroAppointmentSummary.yourConsultationWith', { name: patientName }),
              ).map(({ text, isBold }) => (
                <Text key={text} style={isBold && styles.strong}>
                  {text}
                </Text>
              ))}
            </Text>
          </SensitiveView>
        </View>
        <Graphic source={InsuranceImages.SUCCESS_PLACEHOLDER} style={styles.picture} />
      </View>
      <DoctorCardVCPostConsultation booking={{ start: startTime, doctor, isOnline: true, isCDP: false }} />
      <ExpandableCard title={t('MounjaroAppointmentSummary.whatsNext')} shouldExpandCard>
        <Steps
          steps={[
            {
              isDone: true,
              text: renderSentence(
                t('MounjaroAppointmentSummary.the'),
                t('MounjaroAppointmentSummary.consultation'),
                t('MounjaroAppointmentSummary.isNowCompletedAndPrescriptionIsInProgress'),
              ),
            },
            {
              text: renderSentence(
                t('MounjaroAppointmentSummary.youCan'),
                t('MounjaroAppointmentSummary.proceed'),
                t('MounjaroAppointmentSummary.andCompleteYourOrder'),
              ),
            },
          ]}
        />
      </ExpandableCard>
      <Text style={styles.text}>
        {`${t('MounjaroAppointmentSummary.assistanceMessage')} `}
        <TextLink onPress={() => void openDielpad(number)} style={styles.number}>
          {number}
        </TextLink>
      </Text>
    </>
  );
}

/**
 * `strong` is used inside `text`. Plain parts of the sentence get `false` as their style, which
 * React Native ignores, so they inherit the look of the outer `Text`.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1, gap: 8 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    strong: { ...typography.content_bold, color: text.text_heading },
    number: { ...typography.content_bold, color: text.action },
    picture: { width: 88, height: 88 },
  });

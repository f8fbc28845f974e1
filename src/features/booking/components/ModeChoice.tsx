import Hospital from 'lucide-react-native/icons/hospital';
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, Text } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { isVideo, toMode, type Mode } from '../shared/modes';

const { CONSULTATION_TYPE, CONSULTATION_TYPE_NAME } = AutomationIds.DOCTOR_BOOK_APPOINTMENT;

const [clinicIcon, videoIcon] = [lineIcon(Hospital), lineIcon(Video)];

interface Props {
  modes: readonly Mode[];
  mode: Mode;
  onChoose: (mode: Mode) => void;
  /** The mode belongs to an existing appointment, and can't be changed. */
  isFixed?: boolean;
  /** Replaces the usual title. */
  title?: string;
}

/**
 * Chooses between a visit in person and a video call. If the doctor offers only one of them, the user just sees which.
 */
export function ModeChoice({ modes, mode, onChoose, isFixed, title }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getModeName = (option: Mode) => t(isVideo(option) ? 'DoctorDetails.video' : 'DoctorDetails.inPerson');
  if (modes.length === 1) {
    const name = (
      <Text style={styles.name} {...renderAutomationIDs(CONSULTATION_TYPE_NAME)}>
        {t(isVideo(mode) ? 'DoctorDetails.videoConsultation' : 'DoctorDetails.inPersonConsultation')}
      </Text>
    );
    if (isFixed) return name;
    return (
      <Text style={styles.only} {...renderAutomationIDs(CONSULTATION_TYPE)}>
        {`${t('DoctorDetails.singleConsultation')} `}
        {name}
        {` ${t('DoctorDetails.Only')}`}
      </Text>
    );
  }
  return (
    <SegmentControl
      title={title ?? t('DoctorDetails.doctorAvailableFor')}
      customTitleStyle={styles.title}
      segments={modes.map(option => ({
        label: getModeName(option),
        key: option.value,
        image: isVideo(option) ? videoIcon : clinicIcon,
      }))}
      value={getModeName(mode)}
      onPressSegment={(_, key) => key !== mode.value && onChoose(toMode(key))}
    />
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: typography.subhead_bold,
    only: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.content_bold, color: text.text_heading },
  });

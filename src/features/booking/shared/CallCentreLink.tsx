/*
 * Offers a link that dials the doctor help line from the app's configuration and reports the tap
 * together with the visit.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { TextLink } from '@/components/buttons/TextLink';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { gaEventCallCenterClick, type ReportedVisit } from '../logic/bookingEvents';

/** A link below the times of a doctor, for patients who would rather phone. */
export function CallCentreLink({ visit }: { visit: ReportedVisit }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const helpLine = configValue(useSelector(appConfigSelector), 'doctorHelpLineNo');
  // Without a configured number there is nothing to dial, so no link appears. The return has to
  // stay below the hooks, which must run in the same order on each render.
  if (!helpLine) return null;
  return (
    <TextLink
      style={styles.link}
      {...renderAutomationIDs(removeSpace(t('DoctorDetails.callCenter')))}
      onPress={() => {
        // The tap is reported before the dialler opens, so the report doesn't depend on whether
        // dialling succeeds.
        gaEventCallCenterClick(visit);
        void openDielpad(helpLine);
      }}
    >
      {t('BookAppointment.callCenter')}
    </TextLink>
  );
}

/**
 * Padding adds 12 + 12 = 24 points, so the height of 44 relies on a text line of 20.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The padding makes the link 44 points high.
    link: { ...typography.content_bold, alignSelf: 'flex-start', paddingVertical: 12, color: text.action },
  });

import { Fragment } from 'react';
import { StyleSheet, Text } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { TextLink } from '@/components/buttons/TextLink';
import { Graphic } from '@/components/images/Graphic';
import { LiveView } from '@/components/visibility/LiveView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  message: string;
  /** Links to pages where the user can solve the problem. */
  links?: readonly { title: string; onPress: () => void }[];
}

/** Explains why the user can't book at the moment. */
export function Obstacle({ message, links = [] }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    // The message may contain the name of a family member.
    <SensitiveView>
      <LiveView style={styles.strip}>
        <Graphic
          source={CommonImages.INFO_RED}
          style={styles.icon}
          {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.INFO_RED)}
        />
        <Text
          style={styles.text}
          {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.BOOKING_APPOINTMENT_ERROR)}
        >
          {message}
          {links.map(({ title, onPress }) => (
            <Fragment key={title}>
              {/* The service's messages may end without a full stop. */}
              {'\n'}
              <TextLink style={styles.link} onPress={onPress}>
                {title}
              </TextLink>
            </Fragment>
          ))}
        </Text>
      </LiveView>
    </SensitiveView>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: colors.status_error_50,
    },
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_heading },
    link: { ...typography.content_bold, color: text.action },
  });

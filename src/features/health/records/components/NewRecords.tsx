import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** For whom something has come. */
  patientIds: readonly string[];
  onChoose: (patientId: string) => void;
  onClose: () => void;
}

/** Says for whom of the family there are new records, and leads to them. */
export function NewRecords({ patientIds, onChoose, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const profiles = useSelector((state: RootState) => state.userReducer.loggedInUser.userProfileList);
  const members = profiles.filter(({ resource }) => patientIds.includes(resource.id ?? ''));
  if (!members.length) return null;
  const behind = (index: number) =>
    ['.', t('MyRecords.and')][members.length - 1 - index] ?? t('MyRecords.comma');
  return (
    <SensitiveView style={styles.notice}>
      <Text style={styles.text}>
        {`${t('MyRecords.newFor')} `}
        {members.map(({ resource }, index) => (
          <Fragment key={resource.id}>
            <Text accessibilityRole="link" onPress={() => onChoose(resource.id!)} style={styles.name}>
              {resource.name?.[0]?.text}
            </Text>
            {behind(index)}
          </Fragment>
        ))}
      </Text>
      <View>
        <Press
          onPress={onClose}
          heldOpacity={0.6}
          accessibilityLabel={t('MyRecords.closeNotice')}
          style={styles.close}
        >
          <Graphic source={CommonImages.CLOSE} style={styles.cross} />
        </Press>
      </View>
    </SensitiveView>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      marginTop: 12,
      marginHorizontal: 16,
      paddingStart: 12,
      borderRadius: 12,
      backgroundColor: colors.status_alert_50,
    },
    text: { ...typography.content_regular, flex: 1, paddingVertical: 12, color: text.text_heading },
    name: { ...typography.content_bold, color: text.action },
    close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    cross: { width: 18, height: 18 },
  });

import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isSameId } from '@/base/helpers/ids';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { getListSeparator, isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** The patients who have new records. */
  patientIds: readonly string[];
  onChoose: (patientId: string) => void;
  onClose: () => void;
}

/** Says which family members have new records. Pressing a name shows these records. */
export function NewRecords({ patientIds, onChoose, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userProfileList: profiles } = useSelector(signedInAccount);
  const getFamilyMemberName = useFamilyMemberName();
  const members = profiles.filter(({ resource }) => patientIds.some(id => isSameId(id, resource.id)));
  if (!members.length) return null;
  const lastIndex = members.length - 1;
  const names = members.map(({ resource }) =>
    getFamilyMemberName({ id: resource.id, name: resource.name?.[0]?.text ?? '' }),
  );
  return (
    <SensitiveView style={styles.notice}>
      <View style={styles.text}>
        <Text style={styles.label}>{t('MyRecords.newFor')}</Text>
        <View style={styles.people}>
          {members.map(({ resource }, index) => (
            <Press
              key={resource.id}
              accessibilityRole="link"
              accessibilityLabel={names[index]}
              onPress={() => onChoose(resource.id!)}
              pressedOpacity={0.6}
              style={styles.person}
            >
              <Text style={styles.label}>
                {index > 0 && index === lastIndex && t('MyRecords.and')}
                <Text style={styles.name}>{names[index]}</Text>
                {['.', ''][lastIndex - index] ?? getListSeparator().trimEnd()}
              </Text>
            </Press>
          ))}
        </View>
      </View>
      <View>
        <Press
          onPress={onClose}
          pressedOpacity={0.6}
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
    text: { flex: 1, paddingTop: 12 },
    // The areas around the names are higher than the letters.
    people: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, marginTop: -8 },
    label: {
      ...typography.content_regular,
      color: text.text_heading,
      // In Arabic, the full stop after a Latin name is to its left.
      writingDirection: isRTL() ? 'rtl' : 'ltr',
    },
    // High enough for touching one of several names.
    person: { minHeight: 44, justifyContent: 'center' },
    name: { ...typography.content_bold, color: text.action },
    close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    cross: { width: 18, height: 18 },
  });

import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { ProfilePicture } from '../cards/ProfilePicture';
import { Graphic } from '../images/Graphic';

interface Props {
  /** The member whose data the screen shows. */
  selectedProfile?: { resource?: Patient } | null;
  /** All who can be chosen. */
  userProfileList?: readonly unknown[] | null;
  onPress?: () => void;
}

/** Says whose data a screen shows, and leads to the choice of another member. */
export function RenderProfileDetails({ selectedProfile, userProfileList, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const patient = selectedProfile?.resource;
  return (
    <Press onPress={onPress} heldOpacity={0.6} style={styles.row}>
      <ProfilePicture patient={patient} size={40} />
      <View style={styles.texts}>
        <Text style={styles.label}>{t('ProfileRow.shownFor')}</Text>
        <Text style={styles.name} {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME)}>
          {capitalizeName(patient?.name?.[0]?.text)}
        </Text>
      </View>
      {!!userProfileList && userProfileList.length > 1 && (
        <Graphic source={CommonImages.ARROW_DOWN_GREY} style={styles.arrow} />
      )}
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    texts: { flex: 1 },
    label: { ...typography.footer_medium, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    arrow: { width: 20, height: 20 },
  });

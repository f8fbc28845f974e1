import type { Patient } from 'fhir/r4';
import Plus from 'lucide-react-native/icons/plus';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type TextStyle } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { Press } from '../buttons/Press';
import { RadioGroup } from '../choices/RadioGroup';
import { OverlayTitle } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { BottomModal } from './BottomModal';
import { SwitchProfileCard } from './SwitchProfileCard';

const AddIcon = lineIcon(Plus);

interface Props {
  theme?: AnyTheme;
  visible: boolean;
  onClose: () => void;
  profileData?: readonly { resource?: Patient }[] | null;
  /** The id of the selected person. */
  userId?: string;
  /** The parent continues with this person and hides the sheet. */
  onSelectProfile: (patient: Patient) => void;
  onPressAdd: () => void;
  isFromPharmacy?: boolean;
  /** The list contains only people whom the doctor treats. */
  isShowEligibleProfileLabel?: boolean;
  /** Callers pass these flags, but they have no effect. */
  isFromHomecare?: boolean;
  isInstantGP?: boolean;
  /** The automation id of the sheet. */
  automation?: string;
  /** Shown below the profiles. */
  children?: ReactNode;
}

/** Lets the user select the person of the account for whom something is booked or ordered. */
export function SwitchProfile({ theme, profileData, userId, onSelectProfile, ...rest }: Props) {
  const t = useText();
  const styles = pickStyles(theme, { legacy: Styles, orbisk: SwitchProfileOrbiskStyles });
  return (
    <BottomModal
      theme={theme}
      visible={rest.visible}
      onClose={rest.onClose}
      modalCustomStyle={styles.box}
      automation={rest.automation}
    >
      <View style={styles.header}>
        <OverlayTitle style={styles.title}>
          {t(rest.isFromPharmacy ? 'SwitchProfile.forOrder' : 'SwitchProfile.SwitchProfile')}
        </OverlayTitle>
        <Press onPress={rest.onPressAdd} style={styles.add} pressedOpacity={0.5}>
          <Graphic source={AddIcon} style={styles.addIcon} />
          <Text style={styles.addText}>{t('SwitchProfile.addMember')}</Text>
        </Press>
      </View>
      {rest.isShowEligibleProfileLabel && (
        <Text style={styles.eligible}>{t('SwitchProfile.eligibleOnly')}</Text>
      )}
      <RadioGroup style={styles.cards}>
        {profileData?.map(
          ({ resource }) =>
            resource && (
              <SwitchProfileCard
                key={resource.id}
                theme={theme}
                patient={resource}
                isSelected={resource.id === userId}
                isFromPharmacy={rest.isFromPharmacy}
                onPress={() => onSelectProfile(resource)}
              />
            ),
        )}
      </RadioGroup>
      {rest.children && <View style={styles.below}>{rest.children}</View>}
    </BottomModal>
  );
}

const createStyles = (themeStyles: Record<'title' | 'add' | 'eligible', TextStyle>) =>
  StyleSheet.create({
    box: { minHeight: '30%' },
    header: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 12,
      paddingHorizontal: 16,
    },
    title: { ...themeStyles.title, flexShrink: 1 },
    add: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
    addIcon: { width: 18, height: 18, tintColor: themeStyles.add.color },
    addText: { ...themeStyles.add, flexShrink: 1 },
    eligible: { ...themeStyles.eligible, paddingHorizontal: 16 },
    cards: { gap: 16, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 25 },
    below: { paddingHorizontal: 16, paddingBottom: 24 },
  });

const SwitchProfileOrbiskStyles = ({ colors, typography }: OrbiskTheme) =>
  createStyles({
    title: { ...typography.title_2_20_bold, color: colors.neutralColors._900 },
    add: { ...typography.strong_14_bold, color: colors.primaryColors._700 },
    eligible: { ...typography.default_14_regular, color: colors.neutralColors._700 },
  });

const Styles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  createStyles({
    title: { ...DAVuved.bold, ...fontSize.fontSize20, color: colors.tangaroa },
    add: { ...DAVuved.bold, ...fontSize.fontSize14, color: colors.darkBlue },
    eligible: { ...DAVuved.regular, ...fontSize.fontSize14, color: colors.fiord },
  });

/*
 * Draws one profile of an account as a radio card: a tag, a picture, the name and a row of
 * details. The card keeps no state of its own: `isSelected` sets the border, the check mark and
 * `aria-checked`, and a press is passed on to `onPress`. The texts and tags are worked out from
 * the FHIR patient on each render. Each theme function turns its own palette into a `ThemeStyles`
 * object, and `createStyles` builds the same layout from either one.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View, type TextStyle } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { getExtension } from '@/base/helpers/fhir';
import { getRelationshipName } from '@/base/helpers/relationships';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { Press } from '../buttons/Press';
import { ProfilePicture } from '../cards/ProfilePicture';
import { Graphic } from '../images/Graphic';
import { ProfileStatusTag } from '../status/ProfileStatusTag';
import { Tag } from '../status/Tag';

interface Props {
  theme?: AnyTheme;
  /**
   * Only the first entry of its `name` list is shown, so the order of that list matters.
   */
  patient: Patient;
  isSelected: boolean;
  /** An order at the pharmacy needs a complete profile. If this one is incomplete, a tag says so. */
  isFromPharmacy?: boolean;
  /**
   * Passed on also while the card is selected, so the parent must cope with a repeated choice.
   */
  onPress: () => void;
}

/** A profile of the account that the user can select. */
export function SwitchProfileCard({ theme, patient, isSelected, isFromPharmacy, onPress }: Props) {
  const t = useText();
  const styles = pickStyles(theme, { legacy: Styles, orbisk: SwitchProfileCardOrbiskStyles });
  const status = getExtension(patient.extension, 'status');
  // Empty parts are removed before the row is drawn, because a dot precedes each detail except the
  // first. A primary profile without a relationship name has one detail, the account holder text
  // at index 0, and so no dot.
  const details = [
    getRelationshipName(getExtension(patient.extension, 'relationShip')),
    getExtension(patient.extension, 'isPrimary') && t('SwitchProfile.accountHolder'),
  ].filter(Boolean);

  // The tag for an incomplete profile takes the place of the status tag, so the two don't appear
  // together. A complete profile keeps its status tag even with `isFromPharmacy`.
  return (
    <Press
      onPress={onPress}
      accessibilityRole="radio"
      aria-checked={isSelected}
      style={[styles.card, isSelected && styles.selected]}
    >
      {isFromPharmacy && isProfileIncomplete({ resource: patient }) ? (
        <Tag
          text={t('SwitchProfile.completeToOrder')}
          numberOfLines={2}
          leftImage={CommonImages.INFO_RED}
          style={styles.tag}
          textStyle={styles.tagText}
          imageStyle={styles.tagIcon}
        />
      ) : (
        <ProfileStatusTag status={status} />
      )}
      {isSelected && <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.check} />}
      <View style={styles.person}>
        <ProfilePicture patient={patient} size={47} />
        <View style={styles.texts}>
          <Text style={styles.name}>{capitalizeName(patient.name?.[0]?.text)}</Text>
          <View style={styles.details}>
            {details.map((detail, index) => (
              <View key={index} style={styles.details}>
                {index > 0 && <View style={styles.dot} />}
                <Text style={styles.detail}>{detail}</Text>
              </View>
            ))}
          </View>
        </View>
      </View>
    </Press>
  );
}

/**
 * Holds just what differs between the themes: colours and text styles. Sizes and spacing belong in
 * `createStyles`, where a change reaches both themes.
 */
interface ThemeStyles {
  border: string;
  selectedBorder: string;
  background: string;
  name: TextStyle;
  detail: TextStyle;
  dot: string;
  tagBackground: string;
  /**
   * Its `color` also tints the icon of the tag, so a theme has to set it here.
   */
  tagText: TextStyle;
}

/**
 * The card clips its content because the tag has square top corners that would stick out of the
 * rounded border. Selection changes the colour of the border but not its width, so nothing moves.
 * The check mark is placed absolutely and takes no room from the person below.
 */
const createStyles = (theme: ThemeStyles) =>
  StyleSheet.create({
    card: {
      width: '100%',
      minHeight: 90,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.border,
      backgroundColor: theme.background,
    },
    selected: { borderColor: theme.selectedBorder },
    tag: {
      minHeight: 30,
      gap: 6,
      paddingHorizontal: 12,
      borderRadius: 0,
      borderBottomEndRadius: 10,
      backgroundColor: theme.tagBackground,
    },
    tagText: theme.tagText,
    tagIcon: { width: 18, height: 18, tintColor: theme.tagText.color },
    check: { position: 'absolute', top: 0, end: 0, width: 32, height: 32 },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
    // A name in another script starts at the same side as the other texts.
    texts: { flex: 1, alignItems: 'flex-start', gap: 4 },
    name: theme.name,
    details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    detail: theme.detail,
    dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: theme.dot },
  });

/**
 * In the text styles `color` follows the spread, so it wins over a colour that the typography may
 * bring.
 */
const SwitchProfileCardOrbiskStyles = ({ colors, typography }: OrbiskTheme) =>
  createStyles({
    border: colors.neutralColors._50,
    selectedBorder: colors.primaryBlueColors._700,
    background: colors.neutralColors.white,
    name: { ...typography.subhead_16_bold, color: colors.neutralColors._900 },
    detail: { ...typography.default_14_regular, color: colors.neutralColors._700 },
    dot: colors.neutralColors._100,
    tagBackground: colors.secondaryFirstColors._50,
    tagText: { ...typography.subtle_14_semiBold, color: colors.secondaryFirstColors._700 },
  });

/**
 * Here a text style is joined from a font and a size, and the colour again comes last.
 */
const Styles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  createStyles({
    border: colors.aliceWhite,
    selectedBorder: colors.darkBlue,
    background: colors.white,
    name: { ...DAVuved.bold, ...fontSize.fontSize16, color: colors.tangaroa },
    detail: { ...DAVuved.regular, ...fontSize.fontSize14, color: colors.fiord },
    dot: colors.lightGray,
    tagBackground: colors.lightErrorColor,
    tagText: { ...DAVuved.semiBold, ...fontSize.fontSize14, color: colors.inputText.errorColor },
  });

/*
 * Renders one option of a radio-style choice as a round picture, a name of up to two lines and, on
 * request, a doctor count. The selection lives with the parent: isSelected comes in, a press goes
 * out through onSelect, and nothing is remembered here. The box works out its width in points
 * before it renders, because the font size of the name depends on it.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { getFittingFontSize } from '@/base/helpers/getFittingFontSize';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import type { SpecialityItem } from '../data/types';
import { getSpecialityName } from './getSpecialityName';

interface Props {
  item: SpecialityItem;
  isSelected: boolean;
  onSelect: () => void;
  width: number | `${number}%`;
  /** Shows the number of doctors. */
  showsDoctorCount?: boolean;
}

/** The padding of the screen around the boxes. */
const EDGE = 16;

/** One of several specialities to choose from. */
export function SpecialityBox({ item, isSelected, onSelect, width, showsDoctorCount }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Besides the width, fontScale is needed: Text enlarges its font by the system setting, so the
  // available width is divided by it before the fitting. A width of 150 at a scale of 1.5 counts
  // as 100.
  const window = useWindowDimensions();
  // A percentage counts from the window less 16 on each side, so it suits only a parent with that
  // padding. In a window 375 wide, '50%' gives (375 - 32) * 50 / 100 = 171.5; parseFloat drops the
  // percent sign.
  const availableWidth =
    typeof width === 'number' ? width : ((window.width - 2 * EDGE) * parseFloat(width)) / 100;
  const name = getSpecialityName(item);
  // The font is small enough for the longest word to fit into a line.
  const fontSize = getFittingFontSize([name], availableWidth / window.fontScale, styles.name.fontSize);
  return (
    <Press
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onSelect}
      pressedOpacity={0.6}
      style={[styles.box, { width }]}
    >
      <View style={[styles.sign, isSelected && styles.selectedSign]}>
        <CustomSvgUri uri={item.imageUrl ?? ''} width={32} height={32} />
      </View>
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[styles.name, isSelected && styles.selectedName, { fontSize }]}
        {...renderAutomationIDs('name')}
      >
        {name}
      </Text>
      {showsDoctorCount && (
        <Text style={styles.count}>{t('DoctorCards.doctors', { count: item.doctorCount ?? 0 })}</Text>
      )}
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { alignItems: 'center', gap: 4 },
    sign: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: 4,
      borderWidth: 2,
      borderRadius: 32,
      borderColor: surface.surface_primary_lighter,
      backgroundColor: surface.surface_primary_lighter,
    },
    selectedSign: { borderColor: border.border_information, backgroundColor: surface.surface_primary_light },
    name: { ...typography.footer_medium, textAlign: 'center', color: text.text_heading },
    selectedName: { ...typography.footer_bold, textAlign: 'center', color: text.action },
    count: { ...typography.caption_medium, color: text.text_body },
  });

/*
 * Draws one option as a radio button with a picture, a name and a mark. It keeps no state: the
 * caller holds the selection, passes isSelected, and changes it in onSelect. The selection is
 * visible in the weight of the name and in the mark, and aria-checked carries it to screen
 * readers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { LocaleOption } from '../logic/localeChoices';

interface Props {
  item: LocaleOption;
  /**
   * Nothing here ensures that only one option of a list is selected. That is up to the caller.
   */
  isSelected: boolean;
  onSelect: () => void;
  /**
   * The divider is drawn unless this is true, for example for the last option of a list.
   */
  hideDivider?: boolean;
}

/** A country or a language in a list of options. */
export function RenderOptions({ item, isSelected, onSelect, hideDivider }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <>
      <Press
        accessibilityRole="radio"
        aria-checked={isSelected}
        accessibilityLabel={item.name}
        pressedOpacity={0.6}
        onPress={onSelect}
        style={styles.option}
      >
        <Graphic source={item.flagImage} style={styles.flag} />
        <Text style={[styles.name, isSelected && styles.chosenName]} {...renderAutomationIDs('reason')}>
          {item.name}
        </Text>
        <Graphic
          source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
          style={[styles.mark, isSelected && styles.chosenMark]}
        />
      </Press>
      {!hideDivider && <View style={styles.divider} />}
    </>
  );
}

/**
 * The chosen styles come after the basic ones in the style arrays, so they replace only the
 * properties that they contain. The mark has no tint until the option is selected.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    option: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    flag: { width: 36, height: 26 },
    name: { ...typography.subhead_medium, flex: 1, color: text.text_heading },
    chosenName: typography.subhead_bold,
    chosenMark: { tintColor: text.action },
    mark: { width: 16, height: 16 },
    divider: { height: 1, backgroundColor: border.border_default },
  });

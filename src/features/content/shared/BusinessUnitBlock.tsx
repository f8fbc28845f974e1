import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { overScrollMode } from '@/base/helpers/screenSize';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { TabList } from '@/components/choices/TabList';
import { useScrollIntoView } from '@/components/choices/useScrollIntoView';
import { Graphic } from '@/components/images/Graphic';
import type { BusinessUnitEntry } from '../logic/businessUnits';

const PICTURE = { width: 62, height: 62 };
const { BUSINESS_UNIT_BLOCK } = ZekoAutomationIds;

interface Props {
  units: readonly BusinessUnitEntry[];
  selectedUnit?: BusinessUnitEntry;
  selectUnit: (unit: BusinessUnitEntry) => void;
  /** Smaller, for the bar that stays while the page scrolls. Only the selected unit shows its name. */
  isCompact?: boolean;
}

/** The business units of the group, side by side. It is hidden if there are none. */
export function BusinessUnitBlock({ units, selectedUnit, selectUnit, isCompact = false }: Props) {
  const styles = Styles(useTokenizedTheme(), isCompact);
  const { scrollViewProps, onItemLayout } = useScrollIntoView(selectedUnit?.title);
  if (!units.length) return null;
  return (
    <ScrollView {...scrollViewProps} horizontal showsHorizontalScrollIndicator={false} {...overScrollMode}>
      <TabList style={styles.row}>
        {units.map(unit => {
          const isSelected = unit.title === selectedUnit?.title;
          const name = isRTL() ? unit.localizedTitle : unit.title;
          const { selectedColor } = unit;
          return (
            <Press
              key={unit.title}
              accessibilityRole="tab"
              accessibilityLabel={name}
              aria-selected={isSelected}
              disabled={isSelected}
              onPress={() => selectUnit(unit)}
              onLayout={onItemLayout(unit.title)}
              pressedOpacity={0.6}
              style={styles.unit}
            >
              <View style={styles.face}>
                <Graphic
                  source={fastly(isSelected ? unit.selectedImage : unit.defaultImage, PICTURE)}
                  resizeMode="cover"
                  style={styles.picture}
                  {...renderAutomationIDs(BUSINESS_UNIT_BLOCK.IMAGE_MOBILE_ACTIVE)}
                />
                {(isSelected || !isCompact) && (
                  <Text
                    style={[styles.title, isSelected && !!selectedColor && { color: selectedColor }]}
                    {...renderAutomationIDs(BUSINESS_UNIT_BLOCK.ITEM_NAME)}
                  >
                    {name}
                  </Text>
                )}
              </View>
              <View
                style={[styles.mark, isSelected && !!selectedColor && { backgroundColor: selectedColor }]}
                {...renderAutomationIDs(BUSINESS_UNIT_BLOCK.DOWN_ARROW)}
              />
            </Press>
          );
        })}
      </TabList>
    </ScrollView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme, isCompact: boolean) => {
  const side = isCompact ? 32 : PICTURE.width;
  return StyleSheet.create({
    row: {
      flexDirection: 'row',
      gap: isCompact ? 20 : 12,
      paddingHorizontal: 16,
      paddingTop: isCompact ? 8 : 12,
    },
    unit: { minWidth: side, alignItems: 'center', gap: 4 },
    face: { flexDirection: isCompact ? 'row' : 'column', alignItems: 'center', gap: isCompact ? 8 : 4 },
    picture: { width: side, height: side, borderRadius: side / 4, overflow: 'hidden' },
    title: { ...(isCompact ? typography.subhead_bold : typography.footer_bold), color: text.text_heading },
    mark: { width: 22, height: 4, borderTopStartRadius: 4, borderTopEndRadius: 4 },
  });
};

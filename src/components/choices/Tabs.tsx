import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useAutomationId } from '../automation/useAutomationId';
import { Press } from '../buttons/Press';
import { TabList } from './TabList';
import { useScrollIntoView } from './useScrollIntoView';

interface Props<Value> {
  tabs: readonly { label: string; value: Value }[];
  selectedValue: Value;
  onSelect: (value: Value) => void;
  /** What the tabs are about, for screen readers. */
  label?: string;
}

/** Tabs, of which one is selected. They share the width, or scroll if there isn't enough space. */
export function Tabs<Value extends string | number>({ tabs, selectedValue, onSelect, label }: Props<Value>) {
  const styles = Styles(useTokenizedTheme());
  const getAutomationProps = useAutomationId();
  const { scrollViewProps, onItemLayout } = useScrollIntoView(selectedValue);
  return (
    <View style={styles.strip}>
      <ScrollView
        {...scrollViewProps}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.whole}
      >
        <TabList accessibilityLabel={label} style={styles.tabs}>
          {tabs.map(tab => {
            const isSelected = tab.value === selectedValue;
            return (
              <Press
                key={tab.value}
                accessibilityRole="tab"
                aria-selected={isSelected}
                onPress={() => onSelect(tab.value)}
                onLayout={onItemLayout(tab.value)}
                pressedOpacity={0.6}
                style={styles.tab}
              >
                <View style={[styles.plate, isSelected && styles.chosenPlate]}>
                  <Text
                    style={[styles.title, isSelected && styles.chosenTitle]}
                    {...getAutomationProps(tab.label)}
                  >
                    {tab.label}
                  </Text>
                </View>
              </Press>
            );
          })}
        </TabList>
      </ScrollView>
    </View>
  );
}

const Styles = ({ colors, border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    strip: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    whole: { flexGrow: 1 },
    tabs: { flexGrow: 1, flexDirection: 'row' },
    tab: { flexGrow: 1, minWidth: 44, minHeight: 44, padding: 4 },
    plate: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 6 },
    chosenPlate: { backgroundColor: surface.surface_primary },
    title: { ...typography.content_semibold, color: colors.neutral_400, textAlign: 'center' },
    chosenTitle: { ...typography.content_bold, color: text.button_action, textAlign: 'center' },
  });

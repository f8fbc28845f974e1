import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { Graphic } from '@/components/images/Graphic';
import { PulsingDots, growingDots } from '@/components/loaders/PulsingDots';
import { BottomModal } from '@/components/sheets/BottomModal';

const { FILTER } = AutomationIds.DOCTOR_LISTING_AUTOMATION;
const { ARROW_DOWN, ARROW_UP, EXPAND_COLLAPSE, SECTION_NAME } = CatalogueAutomationIds.FILTER;

interface Props {
  visible: boolean;
  onClose: () => void;
  sections: { key: string; title: string; content: ReactNode }[];
  onClear: () => void;
  onApply: () => void;
  applyTitle: string;
  canApply: boolean;
  isLoading?: boolean;
}

/**
 * The sheet with the filters of a list: sections that can be collapsed, and the buttons to clear and apply the filters.
 */
export function FilterSheet({ visible, onClose, sections, isLoading = false, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [collapsedKeys, setCollapsedKeys] = useState<string[]>([]);
  const isCollapsed = (key: string) => collapsedKeys.includes(key);
  const areAllCollapsed = sections.every(({ key }) => isCollapsed(key));

  const toggle = (key: string) =>
    setCollapsedKeys(
      isCollapsed(key) ? collapsedKeys.filter(other => other !== key) : [...collapsedKeys, key],
    );
  const toggleAll = () => setCollapsedKeys(areAllCollapsed ? [] : sections.map(({ key }) => key));

  return (
    <BottomModal
      visible={visible}
      onClose={onClose}
      height="85%"
      scrolls={false}
      shadow
      isKeyboardAvoidingShown
    >
      <View style={styles.header}>
        <OverlayTitle style={styles.title}>{t('DoctorFilter.Title')}</OverlayTitle>
        <ThemedTransparentButton
          title={t(areAllCollapsed ? 'DoctorFilter.txtExpand' : 'DoctorFilter.txtCollapse')}
          onPress={toggleAll}
          textAutomationID={renderAutomationIDs(EXPAND_COLLAPSE)}
          textStyle={styles.foldAll}
          buttonStyle={styles.foldAllButton}
        />
      </View>
      <FieldScroll style={styles.body} keyboardShouldPersistTaps="handled">
        {sections.map(({ key, title, content }, index) => (
          <View key={key} style={styles.section}>
            <Press
              onPress={() => toggle(key)}
              pressedOpacity={0.6}
              aria-expanded={!isCollapsed(key)}
              style={styles.sectionHeader}
              {...renderAutomationIDs(`${FILTER}${index}`)}
            >
              <Text style={styles.sectionTitle} {...renderAutomationIDs(SECTION_NAME)}>
                {title}
              </Text>
              <Graphic
                source={isCollapsed(key) ? CommonImages.ARROW_DOWN_GREY : CommonImages.ARROW_UP_GREY}
                style={styles.arrow}
                {...renderAutomationIDs(isCollapsed(key) ? ARROW_DOWN : ARROW_UP)}
              />
            </Press>
            {!isCollapsed(key) && <View style={styles.content}>{content}</View>}
          </View>
        ))}
      </FieldScroll>
      <View style={styles.bar}>
        <ThemedTransparentButton
          title={t('DoctorFilter.txtClearFilter')}
          onPress={rest.onClear}
          buttonStyle={styles.clear}
        />
        <View style={styles.apply}>
          {isLoading ? (
            <View accessible accessibilityRole="progressbar" accessibilityLabel={t('Screen.loading')}>
              <PulsingDots pulse={growingDots} circleStyle={styles.dot} groupStyle={styles.dots} />
            </View>
          ) : (
            <ThemedSubmitButton title={rest.applyTitle} disabled={!rest.canApply} onPress={rest.onApply} />
          )}
        </View>
      </View>
    </BottomModal>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) => {
  const row = { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 } as const;
  const line = { borderBottomWidth: 1, borderBottomColor: border.border_default };
  return StyleSheet.create({
    header: { ...row, ...line, minHeight: 56, justifyContent: 'space-between', gap: 16 },
    title: { ...typography.headline_bold, flexShrink: 1, color: text.text_heading },
    foldAll: typography.content_bold,
    foldAllButton: { minHeight: 44 },
    body: { flex: 1 },
    section: line,
    sectionHeader: { ...row, minHeight: 52, justifyContent: 'space-between', gap: 16 },
    sectionTitle: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    arrow: { width: 20, height: 20 },
    content: { paddingHorizontal: 16, paddingBottom: 16 },
    bar: { ...row, gap: 16, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    clear: { minHeight: 48, flex: 2 },
    apply: { minHeight: 52, flex: 3, justifyContent: 'center' },
    dots: { width: 60, alignSelf: 'center' },
    dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: surface.surface_primary },
  });
};

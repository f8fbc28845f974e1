import { useState } from 'react';
import { StyleSheet, Text, View, type TextStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { forest } from '@/base/theme/ramps';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { OverlayTitle } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { BottomModal } from './BottomModal';
import { SelectionList } from './SelectionList';
import { SheetBar } from './SheetBar';

const { DOCTOR_NAME, DOCTOR_NAME_1, ROUND_CROSS_ICON, UNSELECTED_TITLE } =
  AutomationIds.MY_APPOINTMENT_LISTING;
const { RADIO_SELECT_UNSELECT } = AutomationIds.CANCEL;

interface Entry {
  name: string;
}

interface Props {
  /** A new list starts the choice afresh. */
  data: readonly Entry[];
  /** In a sheet; otherwise the list stands where the picker does. */
  isDialogModal?: boolean;
  /** The choice counts with the done button; otherwise a tap chooses and closes. */
  isOrders?: boolean;
  /** Closing the sheet cancels too. */
  isEpharmacy?: boolean;
  selectedFilter?: string;
  onDone?: (name: string) => void;
  onClick?: (name: string) => void;
  /** The owner removes the picker. */
  onCancel?: () => void;
  onClose?: (isVisible: false) => void;
  displayCloseButton?: boolean;
  theme?: AnyTheme;
}

/** One name of a list. It hides itself after a choice and stays hidden until its owner removes it. */
export function ListViewPicker({ data, selectedFilter, ...given }: Props) {
  const t = useText();
  const styles = pickStyles(given.theme, { legacy: ListViewStyles, orbisk: ListViewStylesOrbisk });
  const [isVisible, setIsVisible] = useState(true);
  const [chosen, setChosen] = useState('');
  const [chosenFrom, setChosenFrom] = useState<readonly Entry[]>();
  if (data !== chosenFrom) {
    setChosenFrom(data);
    setChosen(selectedFilter || (data[0]?.name ?? chosen));
  }

  const finish = (report: Props['onDone'], name: string) => {
    setIsVisible(false);
    report?.(name);
  };
  const list = { items: data, isSelected: ({ name }: Entry) => name === chosen };
  const title = t('MyAppointments.filterBy');

  const content = given.isOrders ? (
    <View style={styles.content}>
      <SheetBar
        onCancel={() => given.onCancel?.()}
        onDone={() => finish(given.onDone, chosen)}
        isDoneDisabled={!chosen}
        color={styles.bar}
        buttonStyle={styles.barButton}
      />
      <SelectionList
        {...list}
        onSelect={({ name }) => setChosen(name)}
        footerHeight={40}
        renderRow={({ item, isSelected }) => (
          <Text
            style={isSelected ? styles.wheelChosen : styles.wheelOther}
            {...renderAutomationIDs(isSelected ? DOCTOR_NAME : UNSELECTED_TITLE)}
          >
            {item.name}
          </Text>
        )}
      />
    </View>
  ) : (
    <View style={[styles.content, styles.inset]}>
      <Press
        onPress={given.onCancel}
        accessibilityLabel={t('Sheet.close')}
        style={styles.cross}
        {...renderAutomationIDs(ROUND_CROSS_ICON)}
      >
        <Graphic source={CommonImages.ICON_ROUND_CROSS} />
      </Press>
      <OverlayTitle style={styles.title} {...renderAutomationIDs(title)}>
        {title}
      </OverlayTitle>
      <SelectionList
        {...list}
        disabled={!chosen}
        onSelect={({ name }) => {
          setChosen(name);
          finish(given.onClick, name);
        }}
        separatorStyle={styles.separator}
        footerHeight={20}
        renderRow={({ item, isSelected }) => (
          <View style={styles.row}>
            <Graphic
              source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
              {...renderAutomationIDs(RADIO_SELECT_UNSELECT)}
            />
            <Text style={[styles.name, isSelected && styles.chosen]} {...renderAutomationIDs(DOCTOR_NAME_1)}>
              {item.name}
            </Text>
          </View>
        )}
      />
    </View>
  );
  if (!given.isDialogModal) return content;

  return (
    <BottomModal
      theme={given.theme}
      visible={isVisible}
      name={given.isOrders ? title : undefined}
      scrolls={false}
      displayCloseButton={given.displayCloseButton}
      shadow
      onClose={() => {
        setIsVisible(false);
        if (given.isEpharmacy) given.onCancel?.();
        given.onClose?.(false);
      }}
    >
      {content}
    </BottomModal>
  );
}

interface Look {
  bar: string;
  line: string;
  barButton: TextStyle;
  wheelChosen: TextStyle;
  wheelOther: TextStyle;
  title: TextStyle;
  name: TextStyle;
  chosen: TextStyle;
}

const shapes = ({ bar, barButton, ...look }: Look) => {
  const wheelRow: TextStyle = { textAlign: 'center', paddingHorizontal: 16 };
  const styles = StyleSheet.create({
    content: { flexShrink: 1, paddingBottom: 16 },
    inset: { paddingHorizontal: 16, paddingTop: 16 },
    wheelChosen: {
      ...look.wheelChosen,
      ...wheelRow,
      paddingVertical: 12,
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderColor: look.line,
    },
    wheelOther: { ...look.wheelOther, ...wheelRow, paddingVertical: 14 },
    cross: { alignSelf: 'flex-end' },
    title: { ...look.title, marginBottom: 8 },
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
    name: { ...look.name, flex: 1 },
    chosen: look.chosen,
    separator: { height: 1, backgroundColor: look.line },
  });
  return { ...styles, bar, barButton };
};

const ListViewStylesOrbisk = ({ colors, typography }: OrbiskTheme) => {
  const dark = { color: colors.neutralColors._900 };
  return shapes({
    bar: colors.primaryBlueColors.medium,
    line: colors.neutralColors._50,
    barButton: { ...typography.subhead_16_bold, color: forest },
    wheelChosen: { ...typography.title_2_20_bold, ...dark },
    wheelOther: { ...typography.subhead_16_regular, color: colors.neutralColors._400 },
    title: { ...typography.title_2_20_bold, ...dark },
    name: { ...typography.subhead_16_regular, ...dark },
    chosen: typography.subhead_16_bold,
  });
};

const ListViewStyles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) => {
  const dark = { color: colors.tangaroa };
  return shapes({
    bar: colors.bgColor,
    line: colors.sepratorGray,
    barButton: { ...DAVuved.bold, ...fontSize.fontSize16, color: colors.darkBlue },
    wheelChosen: { ...DAVuved.bold, ...fontSize.fontSize20, ...dark },
    wheelOther: { ...DAVuved.regular, ...fontSize.fontSize16, color: colors.textGreyColor },
    title: { ...DAVuved.bold, ...fontSize.fontSize20, ...dark },
    name: { ...DAVuved.regular, ...fontSize.fontSize16, ...dark },
    chosen: DAVuved.bold,
  });
};

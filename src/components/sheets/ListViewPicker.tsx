import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';
import { ItemSelectionBottomSheet } from './ItemSelectionBottomSheet';
import type { Row } from './SelectionRow';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface Props {
  data: readonly { name: string }[];
  /** The name that is selected at first. It doesn't have to be in `data`. The default is the first name. */
  selectedFilter?: string;
  /** Shows the names on a wheel, with a button to confirm. Otherwise a press in a list selects a name. */
  isOrders?: boolean;
  /** Called with the name that the user has selected on the wheel. */
  onDone?: (name: string) => void;
  /** Called with the name that the user has pressed in the list. */
  onClick?: (name: string) => void;
  /** Called by the cancel button and the close icon. */
  onCancel?: () => void;
  /** Called when the user closes the sheet in any other way. */
  onClose?: (isVisible: false) => void;
  /** If set, `onCancel` is called in these cases too. */
  isEpharmacy?: boolean;
  /** These props have no effect: the picker is always a sheet with one way to close it. */
  isDialogModal?: boolean;
  displayCloseButton?: boolean;
}

const { MY_APPOINTMENT_LISTING } = AutomationIds;

/** Lets the user select one of several names. Then it stays hidden until its parent unmounts it. */
export function ListViewPicker({ data, selectedFilter, isOrders, ...rest }: Props) {
  const t = useText();
  const [isVisible, setIsVisible] = useState(true);
  const names = data.map(({ name }) => name);
  const start = selectedFilter || names[0];
  const isCancelled = useRef(false);

  const cancel = () => {
    setIsVisible(false);
    rest.onCancel?.();
  };
  const close = () => {
    if (isCancelled.current) return cancel();
    setIsVisible(false);
    if (rest.isEpharmacy) rest.onCancel?.();
    rest.onClose?.(false);
  };
  const closeWith = (callback?: (name: string) => void) => (name: string) => {
    setIsVisible(false);
    callback?.(name);
  };

  if (isOrders)
    return (
      isVisible && (
        // Other names reset the wheel.
        <NameWheel
          key={names.join('\n')}
          names={names}
          start={start}
          onDone={closeWith(rest.onDone)}
          onCancel={cancel}
          onClose={close}
        />
      )
    );
  return (
    <ItemSelectionBottomSheet
      visible={isVisible}
      onClose={close}
      onCloseButtonPress={() => {
        isCancelled.current = true;
      }}
      closeIconID={MY_APPOINTMENT_LISTING.ROUND_CROSS_ICON}
      title={t('MyAppointments.filterBy')}
      items={names.map(name => ({ value: name, label: name }))}
      selectedItemData={{ value: start }}
      searchEnabled={false}
      RenderItem={NameRow}
      onSelect={({ value }) => closeWith(rest.onClick)(value)}
    />
  );
}

function NameRow({ item, isSelected }: Row<{ label: string }>) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Graphic
        source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
        {...renderAutomationIDs(AutomationIds.CANCEL.RADIO_SELECT_UNSELECT)}
      />
      <Text
        style={[styles.name, isSelected && styles.chosen]}
        {...renderAutomationIDs(MY_APPOINTMENT_LISTING.DOCTOR_NAME_1)}
      >
        {item.label}
      </Text>
    </View>
  );
}

interface WheelProps {
  names: readonly string[];
  start?: string;
  onDone: (name: string) => void;
  onCancel: () => void;
  onClose: () => void;
}

function NameWheel({ names, start = '', onDone, onCancel, onClose }: WheelProps) {
  const t = useText();
  const [selectedName, setSelectedName] = useState(start);
  return (
    <WheelSheet
      isDoneDisabled={!selectedName}
      onDone={() => onDone(selectedName)}
      onCancel={onCancel}
      onClose={onClose}
    >
      <Wheel
        label={t('Wheels.choose')}
        entries={names}
        initialIndex={names.indexOf(start)}
        onChange={index => setSelectedName(names[index]!)}
        ids={{
          middle: MY_APPOINTMENT_LISTING.DOCTOR_NAME,
          other: MY_APPOINTMENT_LISTING.UNSELECTED_TITLE,
        }}
      />
    </WheelSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
    name: { ...typography.subhead_regular, color: text.text_heading, flex: 1 },
    chosen: typography.subhead_bold,
  });

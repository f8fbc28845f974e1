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
  /** The choice at first, also when it is none of the names. Without it that is the first one. */
  selectedFilter?: string;
  /** On a wheel, whose name counts once it is confirmed. Otherwise a tap in a list chooses. */
  isOrders?: boolean;
  /** Gets the name on the wheel. */
  onDone?: (name: string) => void;
  /** Gets the name in the list. */
  onClick?: (name: string) => void;
  /** Hears of the cancel button and the close icon. */
  onCancel?: () => void;
  /** Hears of every other way out. */
  onClose?: (isVisible: false) => void;
  /** `onCancel` hears of those too. */
  isEpharmacy?: boolean;
  /** These change nothing: the picker is always a sheet with one way out. */
  isDialogModal?: boolean;
  displayCloseButton?: boolean;
}

const { MY_APPOINTMENT_LISTING } = AutomationIds;

/** One name of several. After an answer it stays away until its owner removes it. */
export function ListViewPicker({ data, selectedFilter, isOrders, ...given }: Props) {
  const t = useText();
  const [isVisible, setIsVisible] = useState(true);
  const names = data.map(({ name }) => name);
  const start = selectedFilter || names[0];
  const isCancelled = useRef(false);

  const cancel = () => {
    setIsVisible(false);
    given.onCancel?.();
  };
  const leave = () => {
    if (isCancelled.current) return cancel();
    setIsVisible(false);
    if (given.isEpharmacy) given.onCancel?.();
    given.onClose?.(false);
  };
  const answer = (tell?: (name: string) => void) => (name: string) => {
    setIsVisible(false);
    tell?.(name);
  };

  if (isOrders)
    return (
      isVisible && (
        // Other names begin anew.
        <NameWheel
          key={names.join('\n')}
          names={names}
          start={start}
          onDone={answer(given.onDone)}
          onCancel={cancel}
          onClose={leave}
        />
      )
    );
  return (
    <ItemSelectionBottomSheet
      visible={isVisible}
      onClose={leave}
      onCloseButtonPress={() => {
        isCancelled.current = true;
      }}
      closeIconID={MY_APPOINTMENT_LISTING.ROUND_CROSS_ICON}
      title={t('MyAppointments.filterBy')}
      items={names.map(name => ({ value: name, label: name }))}
      selectedItemData={{ value: start }}
      searchEnabled={false}
      RenderItem={MarkedName}
      onSelect={({ value }) => answer(given.onClick)(value)}
    />
  );
}

function MarkedName({ item, isSelected }: Row<{ label: string }>) {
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
  const [chosen, setChosen] = useState(start);
  return (
    <WheelSheet isDoneDisabled={!chosen} onDone={() => onDone(chosen)} onCancel={onCancel} onClose={onClose}>
      <Wheel
        label={t('Wheels.choose')}
        entries={names}
        start={names.indexOf(start)}
        onTurn={index => setChosen(names[index]!)}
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

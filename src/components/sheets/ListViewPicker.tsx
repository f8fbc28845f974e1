import { useState } from 'react';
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
  /** The name that is marked at first. Without it that is the first one. */
  selectedFilter?: string;
  /** On a wheel, whose name counts once it is confirmed. Otherwise a tap in a list chooses. */
  isOrders?: boolean;
  /** Gets the name on the wheel. */
  onDone?: (name: string) => void;
  /** Gets the name in the list. */
  onClick?: (name: string) => void;
  /** Both hear of somebody who leaves without a choice. */
  onCancel?: () => void;
  onClose?: (isVisible: false) => void;
  /** These change nothing: the picker is always a sheet with one way out. */
  isDialogModal?: boolean;
  isEpharmacy?: boolean;
  displayCloseButton?: boolean;
}

/** One name of several. After an answer it stays away until its owner removes it. */
export function ListViewPicker({ data, selectedFilter, isOrders, ...given }: Props) {
  const t = useText();
  const [isVisible, setIsVisible] = useState(true);
  const names = data.map(({ name }) => name);
  const start = Math.max(0, names.indexOf(selectedFilter ?? ''));

  const leave = () => {
    setIsVisible(false);
    given.onCancel?.();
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
          onCancel={leave}
        />
      )
    );
  return (
    <ItemSelectionBottomSheet
      visible={isVisible}
      onClose={leave}
      title={t('MyAppointments.filterBy')}
      items={names.map(name => ({ value: name, label: name }))}
      selectedItemData={{ value: names[start] }}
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
        {...renderAutomationIDs(AutomationIds.MY_APPOINTMENT_LISTING.DOCTOR_NAME_1)}
      >
        {item.label}
      </Text>
    </View>
  );
}

interface WheelProps {
  names: readonly string[];
  start: number;
  onDone: (name: string) => void;
  onCancel: () => void;
}

function NameWheel({ names, start, onDone, onCancel }: WheelProps) {
  const t = useText();
  const [middle, setMiddle] = useState(start);
  return (
    <WheelSheet isDoneDisabled={!names[middle]} onDone={() => onDone(names[middle]!)} onCancel={onCancel}>
      <Wheel label={t('Wheels.choose')} entries={names} start={start} onTurn={setMiddle} />
    </WheelSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
    name: { ...typography.subhead_regular, color: text.text_heading, flex: 1 },
    chosen: typography.subhead_bold,
  });

import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { ItemSelectionBottomSheet } from '../sheets/ItemSelectionBottomSheet';
import { ScreenReaderText } from '../visibility/ScreenReaderText';
import { useAnnouncement } from '../visibility/useAnnouncement';

const [minus, plus, bin, down] = [lineIcon(Minus), lineIcon(Plus), lineIcon(Trash2), lineIcon(ChevronDown)];

interface Props {
  /** The product that is counted. */
  name?: string;
  /** The quantities that can be had, the smallest first. */
  qauntityData?: readonly { label: string; value: number }[];
  /** Where the present quantity stands among them. */
  selectedQauntityIndex?: number | null;
  /** At the smallest quantity it takes the product out of the cart, and shows a bin. */
  onMinusPress: () => void;
  onPlusPress: () => void;
  isMinusDiabled?: boolean;
  isPlusDisabled?: boolean;
  /** The cart is being changed: a wheel turns, and presses wait. */
  isFetching?: boolean;
  /** A press on the quantity opens the list of them. */
  isQuantityPickerEnabled?: boolean;
  onPickerValueChange?: (value: number) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** How many of a product are in the cart, with one less and one more. */
export function CartButton({
  qauntityData = [],
  selectedQauntityIndex,
  isFetching = false,
  ...given
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isPicking, setIsPicking] = useState(false);
  const chosen = qauntityData[selectedQauntityIndex ?? -1];
  const quantity = chosen?.label ?? '0';
  // A cart isn't read out when it opens.
  useAnnouncement(t('Quantity.now', { quantity }), false);

  const button = (label: string, source: Picture, id: string, onPress: () => void, isOff = false) => (
    <Press
      onPress={onPress}
      disabled={isOff || isFetching}
      accessibilityLabel={label}
      about={given.name}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={source} style={[styles.icon, isOff && styles.off]} />
    </Press>
  );
  const figure = isFetching ? (
    <ActivityIndicator size="small" color={styles.icon.tintColor} />
  ) : (
    <Text style={styles.quantity} {...renderAutomationIDs('quantity_Text')}>
      {quantity}
    </Text>
  );

  return (
    <View style={[styles.stepper, given.containerStyle]}>
      {selectedQauntityIndex === 0
        ? button(t('Quantity.remove'), bin, 'minus_Image', given.onMinusPress, given.isMinusDiabled)
        : button(t('Quantity.less'), minus, 'minus_Image', given.onMinusPress, given.isMinusDiabled)}
      {given.isQuantityPickerEnabled ? (
        <Press
          onPress={() => setIsPicking(true)}
          disabled={isFetching}
          accessibilityLabel={t('Quantity.choose', { quantity })}
          about={given.name}
          style={[styles.figure, styles.choice]}
        >
          {figure}
          <Graphic source={down} style={styles.arrow} {...renderAutomationIDs('Quantity_Arrow')} />
        </Press>
      ) : (
        <ScreenReaderText
          text={t('Quantity.now', { quantity })}
          style={styles.figure}
          accessibilityLiveRegion="polite"
        >
          {figure}
        </ScreenReaderText>
      )}
      {button(t('Quantity.more'), plus, 'plus_Image', given.onPlusPress, given.isPlusDisabled)}
      {given.isQuantityPickerEnabled && (
        <ItemSelectionBottomSheet
          visible={isPicking}
          title={t('Quantity.title')}
          items={qauntityData}
          selectedItemData={chosen}
          searchEnabled={false}
          onClose={() => setIsPicking(false)}
          onSelect={({ value }) => {
            setIsPicking(false);
            given.onPickerValueChange?.(value);
          }}
        />
      )}
    </View>
  );
}

const Styles = weakMemoize(({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    stepper: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      alignSelf: 'flex-start',
      borderWidth: 1,
      borderRadius: 24,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 20, height: 20, tintColor: text.action },
    off: { tintColor: colors.neutral_300 },
    figure: { minWidth: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
    // As large as a finger: a wider touch area would lie over the buttons beside it.
    choice: { minWidth: 44, minHeight: 44 },
    quantity: { ...typography.subhead_bold, color: text.text_heading, textAlign: 'center' },
    arrow: { width: 16, height: 16, tintColor: text.text_body },
  }),
);

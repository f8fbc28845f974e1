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
  /** The name of the product. */
  name?: string;
  /** The quantities that the buyer can choose, in ascending order. */
  qauntityData?: readonly { label: string; value: number }[];
  /** The index of the current quantity in `qauntityData`. */
  selectedQauntityIndex?: number | null;
  /** At the smallest quantity this button has a bin as its icon, and removes the product from the cart. */
  onMinusPress: () => void;
  onPlusPress: () => void;
  isMinusDiabled?: boolean;
  isPlusDisabled?: boolean;
  /** While the cart is being updated, the buttons are disabled and a spinner replaces the quantity. */
  isFetching?: boolean;
  /** Whether a press on the quantity opens a list of all quantities. */
  isQuantityPickerEnabled?: boolean;
  onPickerValueChange?: (value: number) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The quantity of a product in the cart, with buttons to decrease and increase it. */
export function CartButton({ qauntityData = [], selectedQauntityIndex, isFetching = false, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isPicking, setIsPicking] = useState(false);
  const selectedQuantity = qauntityData[selectedQauntityIndex ?? -1];
  const quantity = selectedQuantity?.label ?? '0';
  // Screen readers announce only changes of the quantity, not the quantity with which the cart opens.
  useAnnouncement(t('Quantity.now', { quantity }), false);

  const button = (label: string, source: Picture, id: string, onPress: () => void, isOff = false) => (
    <Press
      onPress={onPress}
      disabled={isOff || isFetching}
      accessibilityLabel={label}
      itemName={rest.name}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={source} style={[styles.icon, isOff && styles.off]} />
    </Press>
  );
  const quantityView = isFetching ? (
    <ActivityIndicator size="small" color={styles.icon.tintColor} />
  ) : (
    <Text style={styles.quantity} {...renderAutomationIDs('quantity_Text')}>
      {quantity}
    </Text>
  );

  return (
    <View style={[styles.stepper, rest.containerStyle]}>
      {selectedQauntityIndex === 0
        ? button(t('Quantity.remove'), bin, 'minus_Image', rest.onMinusPress, rest.isMinusDiabled)
        : button(t('Quantity.less'), minus, 'minus_Image', rest.onMinusPress, rest.isMinusDiabled)}
      {rest.isQuantityPickerEnabled ? (
        <Press
          onPress={() => setIsPicking(true)}
          disabled={isFetching}
          accessibilityLabel={t('Quantity.choose', { quantity })}
          itemName={rest.name}
          style={[styles.figure, styles.choice]}
        >
          {quantityView}
          <Graphic source={down} style={styles.arrow} {...renderAutomationIDs('Quantity_Arrow')} />
        </Press>
      ) : (
        <ScreenReaderText
          text={t('Quantity.now', { quantity })}
          style={styles.figure}
          accessibilityLiveRegion="polite"
        >
          {quantityView}
        </ScreenReaderText>
      )}
      {button(t('Quantity.more'), plus, 'plus_Image', rest.onPlusPress, rest.isPlusDisabled)}
      {rest.isQuantityPickerEnabled && (
        <ItemSelectionBottomSheet
          visible={isPicking}
          title={t('Quantity.title')}
          items={qauntityData}
          selectedItemData={selectedQuantity}
          searchEnabled={false}
          onClose={() => setIsPicking(false)}
          onSelect={({ value }) => {
            setIsPicking(false);
            rest.onPickerValueChange?.(value);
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
    // As large as a fingertip, without a hit slop: that would overlap the buttons beside it.
    choice: { minWidth: 44, minHeight: 44 },
    quantity: { ...typography.subhead_bold, color: text.text_heading, textAlign: 'center' },
    arrow: { width: 16, height: 16, tintColor: text.text_body },
  }),
);

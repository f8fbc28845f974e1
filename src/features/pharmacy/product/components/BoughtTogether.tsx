/*
 * Shows a sideways row of companion products and one button that adds the chosen ones. The
 * choices, their count and their sum are worked out outside and arrive in together, so nothing
 * about the selection is stored here. Pressing a card opens that product, while pressing its
 * checkbox calls toggle, and the new choice, count and sum come back through the same prop. The
 * button hands over to addAll and shows as busy while isAdding is set.
 */
import { ScrollView, StyleSheet, Text, View, type ViewProps } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { overScrollMode } from '@/base/helpers/screenSize';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { keepTogether } from '@/base/texts/keepTogether';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DIMMED, Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { priceNow } from '../../logic/priceNow';
import type { Choice } from '../logic/together';
import type { OpenAnother } from '../logic/useOpenAnother';
import type { Together } from '../logic/useTogether';
import { Section } from './Section';

/** As the reports call what is offered here. */
export const TOGETHER = 'pdp - fbt';

interface Props extends Pick<ViewProps, 'onLayout'> {
  together: Together;
  /**
   * Used for the sum on the button alone; a card shows its price in the currency of its own
   * product.
   */
  currency: string;
  onOpen: OpenAnother;
}

/** What is often bought together, to take all of it along with one press. */
export function BoughtTogether({ together, currency, onOpen, onLayout }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const { choices, count, sum } = together;
  // Without choices the section is not rendered at all, so onLayout does not fire either. Keep
  // this below the hooks, since React needs them to run in the same order on every render.
  if (!choices.length) return null;

  // The index given to onOpen is the place in choices, counted from 0, so reordering the cards
  // also changes the position passed on. The toggle receives the wanted state rather than a bare
  // flip: a chosen card sends false. With a count of 0 the button stays visible but disabled.
  return (
    <Section isWide title={t('ProductDetail.FrequentlyBoughtTogether')} onLayout={onLayout}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        {...overScrollMode}
        contentContainerStyle={styles.row}
      >
        {choices.map((choice, index) => (
          <Companion
            key={choice.product.sku}
            choice={choice}
            onPress={() => onOpen(TOGETHER, choice.product, index)}
            onChoose={() => together.toggle(choice.product.sku, !choice.isChosen)}
          />
        ))}
      </ScrollView>
      <View style={styles.foot}>
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes?.(theme).secondary_L}
          title={t('ProductPage.addTogether', { count, price: getPriceWithCurrency(sum, currency) })}
          disabled={!count}
          isBusy={together.isAdding}
          onPress={together.addAll}
        />
      </View>
    </Section>
  );
}

interface CompanionProps {
  choice: Choice;
  onPress: () => void;
  onChoose: () => void;
}

/**
 * The link and the checkbox are siblings, not nested, so that each has its own role and press. The
 * checkbox comes last because it lies over the card's corner and must be on top to receive the
 * touch. When isFull is set it is dimmed and disabled, while the link still works.
 */
function Companion({ choice: { product, isChosen, isFull }, onPress, onChoose }: CompanionProps) {
  const looks = Styles(useTokenizedTheme());
  const { name, price, currency, small_image } = product;
  return (
    <View style={looks.card}>
      <Press accessibilityRole="link" accessibilityLabel={name} onPress={onPress} heldOpacity={0.6}>
        <Graphic source={small_image} style={looks.picture} />
        <Text numberOfLines={3} style={looks.name}>
          {keepTogether(name)}
        </Text>
      </Press>
      <Price amount={priceNow(product)} before={price} currency={currency} size="small" />
      <Press
        accessibilityRole="checkbox"
        accessibilityLabel={name}
        aria-checked={isChosen}
        disabled={isFull}
        onPress={onChoose}
        style={[looks.box, isFull && { opacity: DIMMED }]}
      >
        <Graphic
          source={isChosen ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
          style={looks.mark}
        />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 16 },
  foot: { paddingHorizontal: 16 },
});

/**
 * Built from the theme's tokens during render, so the colours follow the theme. Inside the card,
 * 136 less 2 × 12 padding and 2 × 1 border leaves 110, enough for the 90 wide picture. The box is
 * 44 square around a 22 mark, which leaves 11 of extra touch area on each side; start places it at
 * the right in right-to-left layouts.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: 136,
      gap: 4,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { alignSelf: 'center', width: 90, height: 90, marginTop: 16, marginBottom: 8 },
    // As high as three lines, and no more: a fourth would look in.
    name: {
      ...typography.footer_bold,
      minHeight: 3 * typography.footer_bold.lineHeight,
      color: text.text_heading,
    },
    box: {
      position: 'absolute',
      top: 0,
      start: 0,
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
    },
    mark: { width: 22, height: 22 },
  });

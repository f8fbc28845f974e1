/*
 * Lets the customer pick one unit or a pack of a product, and shows what the choice costs. The
 * single unit is put in front of the discounted packs as an entry of the same form, so one list
 * drives the radio rows, the price and the button. Only the chosen quantity is kept as state; the
 * selected pack is looked up from it on each render. The button closes the sheet and hands the
 * selected entry to the caller.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { Tag } from '@/components/status/Tag';
import type { PriceTier, PharmacyProduct } from '../data/types';
import { priceNow } from '../logic/priceNow';
import { smallPicture } from '../logic/smallPicture';

const ids = CartAutomationIds.PACK;

interface Props {
  product: PharmacyProduct;
  /**
   * Only the discounted packs, without the single unit. Each quantity must be unique and other
   * than 1, because it is both the key of the row and the way the selection is found.
   */
  packs: readonly PriceTier[];
  onClose: () => void;
  /**
   * Also called for a single unit, with quantity 1 and a discount and saving of 0, so the caller
   * has to handle that entry too.
   */
  onChoose: (pack: PriceTier) => void;
}

/** The sheet to choose between a single unit and packs that cost less. Render it only while it is open. */
export function BundleDealBottomSheet({ product, packs: discountedPacks, onClose, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { price, currency } = product;
  const currentPrice = priceNow(product);
  // It has the fields of a pack, so the rows and the price need no special type. A new object is
  // made on each render, but the test pack === single still holds, since the list and the
  // comparison use the object of the same render.
  const single = { quantity: 1, price: currentPrice, discountPercentage: 0, amountSaved: 0 };
  const packs = [single, ...discountedPacks];
  // Keeps the number rather than the pack, because the entry for a single unit is a new object on
  // each render. The sheet starts at one unit whenever it is mounted, which is why it shouldn't
  // stay mounted while closed.
  const [quantity, setQuantity] = useState(1);
  // If the packs change and the chosen quantity is no longer among them, the choice falls back to
  // one unit.
  const selectedPack = packs.find(pack => pack.quantity === quantity) ?? single;
  // A pack's price is for the whole pack. With a current price of 20 and a pack of 3 for 54, the
  // foot shows 54 against 3 × 20 = 60. One unit is compared with product.price instead, so an
  // ordinary discount shows there. Without a current price there is nothing to multiply, and the
  // && passes the empty value on.
  return (
    <BottomModal visible onClose={onClose} customPadding={styles.sheet}>
      <OverlayTitle style={styles.title}>{t('Packs.title')}</OverlayTitle>
      <RadioGroup accessibilityLabel={t('Packs.title')} style={styles.rows}>
        {packs.map(pack => {
          // Compares objects, which works because selectedPack is taken from this same list or is
          // single itself.
          const isSelected = pack === selectedPack;
          const saved = getPriceWithCurrency(pack.amountSaved, currency);
          return (
            <Press
              key={pack.quantity}
              accessibilityRole="radio"
              aria-checked={isSelected}
              onPress={() => setQuantity(pack.quantity)}
              style={[styles.row, isSelected && styles.chosen]}
            >
              <Graphic
                source={smallPicture(product)}
                style={styles.picture}
                {...renderAutomationIDs(isSelected ? ids.CHOSEN_PICTURE : ids.PICTURE)}
              />
              <View style={styles.texts}>
                {pack === single ? (
                  <Text style={styles.name}>{t('Packs.one')}</Text>
                ) : isSelected ? (
                  <>
                    <View style={styles.line}>
                      <Text style={styles.name}>{t('BundleDeal.pack', { count: pack.quantity })}</Text>
                      <Tag
                        text={t('BundleDeal.off', { ...pack })}
                        style={styles.tag}
                        textStyle={styles.tagText}
                      />
                    </View>
                    <Text style={styles.detail}>
                      {`${t('BundleDeal.congrats')} `}
                      <Text style={styles.saved} {...renderAutomationIDs(ids.SAVED)}>
                        {saved}
                      </Text>
                    </Text>
                  </>
                ) : (
                  <>
                    <Text style={styles.name}>
                      {t('BundleDeal.packItemsOFF', { ...pack, count: pack.quantity })}
                    </Text>
                    <Text style={styles.detail}>{t('BundleDeal.itemSubTitle', { amountSaved: saved })}</Text>
                  </>
                )}
              </View>
              {isSelected && (
                <Graphic
                  source={CommonImages.IC_CHECK_BLUE}
                  style={styles.sign}
                  {...renderAutomationIDs(ids.CHOSEN)}
                />
              )}
            </Press>
          );
        })}
      </RadioGroup>
      <View style={styles.foot}>
        <Price
          amount={selectedPack.price}
          // The price of a pack is compared with the price of the same number of single units.
          previousAmount={
            selectedPack.quantity === 1 ? price : currentPrice && currentPrice * selectedPack.quantity
          }
          currency={currency}
        />
        <ThemedSubmitButton
          title={t('Packs.add', { count: selectedPack.quantity })}
          onPress={() => {
            // The sheet is told to close first, so onChoose can open something else without this
            // sheet in the way. The selected pack was captured by this render and stays valid
            // after closing.
            onClose();
            onChoose(selectedPack);
          }}
        />
      </View>
    </BottomModal>
  );
}

/**
 * The chosen style follows row in the style list, so its border colour replaces the default one
 * while the width stays the same and the row doesn't shift.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    rows: { gap: 8 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_lighter },
    picture: { width: 48, height: 48 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.content_bold, color: text.text_heading },
    detail: { ...typography.footer_medium, color: text.action },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    saved: { ...typography.footer_bold },
    sign: { width: 24, height: 24 },
    tag: { backgroundColor: surface.surface_discount },
    tagText: { ...typography.footer_bold, color: text.button_action },
    foot: { gap: 12, marginTop: 16 },
  });

import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { unseen, whenOpened } from '@/base/navigation/whenOpened';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import type { HomecareItem } from '../data/services';
import { needsPapers } from '../logic/needsPapers';
import { useCareCart, type Around } from '../logic/useCareCart';

const PapersSheet = whenOpened(
  async () => (await import('../catalogue/components/PapersSheet')).PapersSheet,
  unseen,
);

interface Props {
  item: HomecareItem;
  around: Around;
}

/** Puts a service into the cart from its card, or takes it out again. */
export function CartButton({ item, around }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const cart = useCareCart(item, around);
  const [isAsked, setIsAsked] = useState(false);
  const { price, nextavailableslot, name = item.title } = item;
  const canBeHad = !!nextavailableslot && !!(price?.salesPrice || price?.originalPrice);
  if (!cart.canBeBooked || !(canBeHad || cart.isInCart)) return null;

  function press() {
    if (!cart.isInCart && needsPapers(item)) setIsAsked(true);
    else cart.change();
  }
  return (
    <>
      <Press
        onPress={press}
        disabled={cart.isChanging}
        aria-busy={cart.isChanging}
        accessibilityLabel={t(cart.isInCart ? 'CareCart.remove' : 'CareCart.add', { name })}
        heldOpacity={0.6}
        style={[styles.button, cart.isInCart && styles.inCart]}
      >
        <Text style={styles.text}>
          {t(cart.isInCart ? 'ServicePage.remove' : 'ServiceAndPackage.addToCart')}
        </Text>
      </Press>
      {isAsked && (
        <PapersSheet
          service={item}
          section={around.sectionName}
          onProceed={cart.change}
          onClose={() => setIsAsked(false)}
        />
      )}
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 44,
      marginTop: 'auto',
      marginHorizontal: 12,
      marginBottom: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: text.action,
    },
    inCart: { backgroundColor: surface.surface_primary_lighter },
    text: { ...typography.content_bold, color: text.action },
  });

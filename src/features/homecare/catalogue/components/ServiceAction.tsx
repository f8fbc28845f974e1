import { StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useCartPress } from '../../components/useCartPress';
import type { HomecareDetails } from '../../data/services';
import { ServicePrice } from './ServicePrice';

interface Props {
  service: HomecareDetails;
  /** The route on which it stands, for reports. */
  routeName: string;
  /** The price can't be seen elsewhere on the page now. */
  showsPrice: boolean;
}

const openCart = () => navigationRef.navigate('HCCart', undefined, { pop: true });

/** Puts a service into the cart, after a word on the papers that it needs; or says why it can't be booked. */
export function ServiceAction({ service, routeName, showsPrice }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { name = '', price, serviceable, nextavailableslot } = service;
  const cart = useCartPress(service, {
    screenName: name,
    sectionName: routeName,
    pageType: t('GAHomecare.serviceDetailScreenName'),
  });
  const isPriced = !!(price?.salesPrice || price?.originalPrice);

  const obstacle = !serviceable
    ? t('Services.noServiceAvailable')
    : !nextavailableslot && t('Services.noSlotDetails');
  if (!cart.canBeBooked) return null;
  return (
    <View style={styles.bar}>
      {!!obstacle && <Text style={styles.obstacle}>{obstacle}</Text>}
      {(showsPrice || cart.isInCart) && (
        <View style={styles.row}>
          <ServicePrice price={price} size="medium" />
          {cart.isInCart && <Text style={styles.added}>{t('ServiceAndPackage.addedCart')}</Text>}
        </View>
      )}
      {/* Above the large button, which stays where it was: a second touch must take nothing out again. */}
      {cart.isInCart && (
        <ThemedSubmitButton
          title={t('ServicePage.remove')}
          type="secondary_L"
          isBusy={cart.isChanging}
          onPress={cart.press}
        />
      )}
      {/* One button for both, so that the keyboard goes on from the first to the second. */}
      <ThemedSubmitButton
        title={t(cart.isInCart ? 'ServicePage.toCart' : 'ServiceAndPackage.addToCart')}
        disabled={!cart.isInCart && (!!obstacle || !isPriced)}
        isBusy={!cart.isInCart && cart.isChanging}
        onPress={cart.isInCart ? openCart : cart.press}
      />
      {cart.sheet}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { gap: 8 },
    obstacle: { ...typography.content_semibold, color: text.caution_action },
    row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 16 },
    added: { ...typography.content_semibold, flexShrink: 1, color: text.text_body },
  });

import { StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useCartButton } from '../../components/useCartButton';
import type { HomecareDetails } from '../../data/services';
import { ServicePrice } from './ServicePrice';

interface Props {
  service: HomecareDetails;
  /** The route that shows the service, for analytics. */
  routeName: string;
  /** The price isn't visible elsewhere on the screen at the moment. */
  showsPrice: boolean;
}

const openCart = () => navigationRef.navigate('HCCart', undefined, { pop: true });

/** Adds a service to the cart, after naming the documents that it needs; or says why it can't be booked. */
export function ServiceAction({ service, routeName, showsPrice }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { name = '', price, serviceable, nextavailableslot } = service;
  const cart = useCartButton(service, {
    screenName: name,
    sectionName: routeName,
    pageType: t('GAHomecare.serviceDetailScreenName'),
  });
  const isPriced = !!(price?.salesPrice || price?.originalPrice);

  const obstacle = !serviceable
    ? t('Services.noServiceAvailable')
    : !nextavailableslot && t('Services.noSlotDetails');
  if (!cart.canBeBooked) return <Text style={styles.obstacle}>{t('ServicePage.notBookable')}</Text>;
  return (
    <View style={styles.bar}>
      {!!obstacle && <Text style={styles.obstacle}>{obstacle}</Text>}
      {(showsPrice || cart.isInCart) && (
        <View style={styles.row}>
          <ServicePrice price={price} size="medium" />
          {cart.isInCart && <Text style={styles.added}>{t('ServiceAndPackage.addedCart')}</Text>}
        </View>
      )}
      {/* Above the main button, which keeps its position: a second tap must not remove the service again. */}
      {cart.isInCart && (
        <ThemedSubmitButton
          title={t('ServicePage.remove')}
          type="secondary_L"
          isBusy={cart.isChanging}
          onPress={cart.press}
        />
      )}
      {/* The same button for both actions, so that keyboard users can go on from the first to the second. */}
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

import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AnnouncementCard } from '@/components/cards/AnnouncementCard';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Price } from '@/components/money/Price';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { useRead } from '@/server/network/useRead';
import { ConsultationOffer } from '../../components/ConsultationOffer';
import { cartSelector } from '../../data/cart';
import { cartItemsOf as itemsOf } from '../../data/pharmacyCart';
import { readCart } from '../../shared/cart';
import { CartRow } from '../components/CartRow';
import { emptyCart } from '../icon';

const notice = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.ANNOUNCEMENT_CARD] };

/** What somebody wants from the pharmacy. */
export function Cart({ route: { params = {} } }: ScreenProps<'Cart'>) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { navigate } = useNavigation();
  const announcement = useEndFlagObject(notice);
  const [isAnnounced, setIsAnnounced] = useState(true);
  const asked = useRead('cart', () => readCart());
  useOnReturn(asked.readAgain);
  const cart = useSelector(cartSelector);
  const items = cart ? itemsOf(cart) : [];
  const currency = cart?.currency ?? '';

  const unprescribed = items.filter(item => item.is_show_consultation && item.consultation_status === false);
  return (
    <Screen
      header={
        <>
          <WithIconsContainer title={t('MyCart.MyCartHeader')} hideBackIcon />
          {announcement && isAnnounced && (
            <AnnouncementCard announcement={announcement} onClose={() => setIsAnnounced(false)} />
          )}
        </>
      }
      footer={
        items.length > 0 && (
          <View style={styles.total}>
            <Text style={styles.totalText}>{t('Cart.total')}</Text>
            <Price amount={cart?.total ?? 0} currency={currency} size="large" />
          </View>
        )
      }
    >
      <ReadBody
        read={{ ...asked, data: cart }}
        isEmpty={() => !items.length}
        empty={
          <PlaceholderView
            theme={theme}
            image={emptyCart}
            title={t('MyCart.YourCartisEmpty')}
            description={t('MyCart.emptyCardSubheading')}
            enableButton
            buttonTitle={t('MyCart.StartShopping')}
            onPressButton={() => navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } })}
          />
        }
      >
        {() => (
          <>
            {params.isDoctorIntentGiven === false && unprescribed.length > 0 && (
              <Text style={styles.notice}>{t('Cart.notPrescribed')}</Text>
            )}
            {items.map(item => (
              <CartRow key={item.sku} item={item} currency={currency} around={{ page: params }} />
            ))}
            {unprescribed.length > 0 && (
              <View style={styles.offer}>
                <ConsultationOffer
                  itemIds={unprescribed.map(({ sku }) => sku).join(',')}
                  referrerPage={GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_CART_DETAILS}
                />
              </View>
            )}
          </>
        )}
      </ReadBody>
    </Screen>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      color: text.text_heading,
      backgroundColor: surface.surface_Rx_required,
    },
    offer: { marginTop: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    total: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
    totalText: { ...typography.subhead_bold, color: text.text_heading },
  });

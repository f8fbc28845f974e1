/*
 * Shows the cart with its deliveries, coupons, saved products and costs, and leads to the
 * checkout. Cart asks the shop for the cart but displays the one in the store, so a change that
 * reaches the store appears without another read here. It holds what the footer and the sheets
 * share: the delivery address, the due offer, the way to the checkout, and whether an address is
 * being chosen. Content draws the page itself once there are items. Returning to the screen reads
 * the cart again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { ScreenProps } from '@/base/navigation/routes';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AnnouncementCard } from '@/components/cards/AnnouncementCard';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { useZone } from '@/features/places/shared/useZone';
import { cartRecommendationSelector } from '@/server/configuration/appConfig';
import { useRead } from '@/server/network/useRead';
import { ConsultationOffer } from '../../components/ConsultationOffer';
import { cartSelector } from '../../data/cart';
import { isCartJoined } from '../../data/localCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { readCart } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import { MergeCartPopup } from '../../shared/MergeCartPopup';
import { CartFooter } from '../components/CartFooter';
import { CartSheets } from '../components/CartSheets';
import { CouponSection } from '../components/CouponSection';
import { DeliveryGroup } from '../components/DeliveryGroup';
import { OrderSummary } from '../components/OrderSummary';
import { PrescriptionPages } from '../components/PrescriptionPages';
import { Recommended } from '../components/Recommended';
import { SavedForLater } from '../components/SavedForLater';
import { TermsFooter } from '../components/TermsFooter';
import { WaysToPay } from '../components/WaysToPay';
import { emptyCart } from '../icon';
import { useDeliveryAddress } from '../logic/useDeliveryAddress';
import { useOffer } from '../logic/useOffer';
import { usePrescription } from '../logic/usePrescription';
import { useWayToCheckout } from '../logic/useWayToCheckout';

/**
 * Created once outside the component, so that the hook gets the same object at each render.
 */
const notice = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.ANNOUNCEMENT_CARD] };

/** What somebody wants from the pharmacy: what comes when, what is in the way, and what it costs. */
export function Cart({ route: { params = {} } }: ScreenProps<'Cart'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const announcement = useEndFlagObject(notice);
  // Lasts as long as the screen is mounted: a closed card is back when the screen is mounted anew.
  const [isAnnounced, setIsAnnounced] = useState(true);
  // The footer sets this and CartSheets resets it, so the state has to live in their common
  // parent.
  const [isChoosingAddress, setIsChoosingAddress] = useState(false);
  const { userId } = useSelector(loggedInUserSelector());
  const hasTwoCarts = useSelector(isCartJoined);
  // The result isn't shown directly. ReadBody gets the progress and errors of this read, but with
  // its data replaced by the cart from the store.
  const asked = useRead({ userId, zone: useZone() }, () => readCart());
  useOnReturn(asked.readAgain);
  const cart = useSelector(cartSelector);
  // No cart, a missing quantity and a quantity of 0 all count as empty. The footer disappears
  // then, while CartSheets stays as long as there is a cart object, even one without items.
  const hasItems = !!cart?.total_quantity;
  const delivery = useDeliveryAddress();
  const offer = useOffer();
  // Comes after the two hooks above because it needs their results. The footer starts it and
  // CartSheets gets the same object, so both work on one attempt to check out.
  const way = useWayToCheckout({ delivery, page: params, hasOffer: offer.isDue });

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
      style={styles.content}
      footer={
        hasItems && (
          <CartFooter
            cart={cart}
            delivery={delivery}
            isBusy={way.isActing}
            onChangeAddress={() => setIsChoosingAddress(true)}
            onGoOn={way.start}
          />
        )
      }
    >
      <ReadBody
        read={{ ...asked, data: cart }}
        isEmpty={() => !hasItems}
        empty={
          <>
            <PlaceholderView
              image={emptyCart}
              title={t('MyCart.YourCartisEmpty')}
              description={t('MyCart.emptyCardSubheading')}
              enableButton
              buttonTitle={t('MyCart.StartShopping')}
              onPressButton={() => navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } })}
            />
            <SavedForLater page={params} />
          </>
        }
      >
        {shown => <Content cart={shown} page={params} readAgain={asked.readAgain} />}
      </ReadBody>
      {cart && (
        <CartSheets
          cart={cart}
          page={params}
          way={way}
          offer={offer}
          isChoosingAddress={isChoosingAddress}
          onAddressChosen={() => setIsChoosingAddress(false)}
        />
      )}
      {!!userId && hasTwoCarts && <MergeCartPopup />}
    </Screen>
  );
}

interface ContentProps {
  cart: PharmacyCart;
  /**
   * Never undefined, because Cart replaces missing params with an empty object.
   */
  page: NonNullable<ScreenProps<'Cart'>['route']['params']>;
  readAgain: () => void;
}

/**
 * A component of its own, so that cartView and the hooks here run with a cart that exists. The
 * notice about a doctor's visit needs isDoctorIntentGiven to be exactly false: if the param is
 * missing, nothing is said.
 */
function Content({ cart, page, readAgain }: ContentProps) {
  const t = useText();
  const notices = Styles(useTokenizedTheme());
  const rows = useSelector(cartRecommendationSelector);
  const currency = cart.currency ?? '';
  const { groups, onPrescription, unprescribed, isRxOnly } = cartView(cart);
  const prescription = usePrescription(onPrescription.length > 0);
  // A part of the unprescribed items, so the offer of a consultation can be narrower than the
  // upload. With two unprescribed medicines of which one has is_show_consultation,
  // PrescriptionPages appears for the group, and the offer passes on just that one sku.
  const toConsult = unprescribed.filter(item => item.is_show_consultation);
  return (
    <>
      {page.isDoctorIntentGiven === false && toConsult.length > 0 && (
        <Text style={notices.notice}>{t('Cart.notPrescribed')}</Text>
      )}
      {groups.map((group, index) => (
        <DeliveryGroup key={group.kind + index} group={group} currency={currency} around={{ page }}>
          {group.kind === 'rx' && unprescribed.length > 0 && (
            <PrescriptionPages prescription={prescription} />
          )}
          {group.kind === 'rx' && toConsult.length > 0 && (
            <View style={notices.offer}>
              <ConsultationOffer
                itemIds={toConsult.map(({ sku }) => sku).join(',')}
                referrerPage={GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_CART_DETAILS}
              />
            </View>
          )}
        </DeliveryGroup>
      ))}
      {!isRxOnly && <CouponSection cart={cart} page="CART" onChange={readAgain} />}
      <Recommended rows={rows} page={page} />
      <SavedForLater page={page} />
      <OrderSummary cart={cart} />
      <WaysToPay />
      <TermsFooter />
    </>
  );
}

const styles = StyleSheet.create({ content: { gap: 24 } });

/**
 * A function rather than a constant, since the colours come from the theme, which is known only
 * while rendering.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      color: text.text_heading,
      backgroundColor: surface.surface_Rx_required,
    },
    offer: { borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
  });

/*
 * Shows the pharmacy cart from the store, while a query keeps it up to date. The query depends on
 * the user and the zone; its result isn't shown directly, because the body gets the store's cart
 * in place of the query's data. The selection, the checkout, the upsell offer and the delivery
 * address come from hooks here and are handed down to the content, the footer and the sheets, so
 * that these parts work on the same state. The footer is either the bar for selected products or
 * the button to continue, and it's missing while the cart is empty or the address is changing.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AnnouncementCard } from '@/components/cards/AnnouncementCard';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { lastKnownCart } from '../../data/cart';
import { isCartMerged, wholeCartShimmer } from '../../data/localCart';
import { readCartWithZone } from '../../logic/readCartWithZone';
import { readPricedCart } from '../../logic/readPricedCart';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { getCartInfoAPI } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import { MergeCartPopup } from '../../shared/MergeCartPopup';
import { CartContent } from '../components/CartContent';
import { CartSheets } from '../components/CartSheets';
import { DeliveryAddress } from '../components/DeliveryAddress';
import { FooterButton } from '../components/FooterButton';
import { LegendaryShoppingList } from '../components/LegendaryShoppingList';
import { SelectionBar } from '../components/SelectionBar';
import { ShipmentSkeleton } from '../components/ShipmentSkeleton';
import { EMPTY_CART } from '../emptyCart';
import { useOpenCheckout } from '../logic/useOpenCheckout';
import { useReportCartView } from '../logic/useReportCartView';
import { useSelection } from '../logic/useSelection';
import { useUpsellOffer } from '../logic/useUpsellOffer';

/**
 * Defined outside the component, so each render passes the same object to the hook.
 */
const notice = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.ANNOUNCEMENT_CARD] };

/** In a lower window, or with larger text, the footer would leave too little space for the products. */
const LOW_WINDOW = 600;

/** The cart: the products by delivery, the obstacles to an order, and the price. */
export function MyCart({ route: { params } }: ScreenProps<'Cart'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const { height, fontScale } = useWindowDimensions();
  // Larger text counts as a lower window: a height of 800 at a font scale of 1.5 gives 533, which
  // is low, while the same height at scale 1 stays 800 and isn't.
  const isLow = height / fontScale < LOW_WINDOW;
  const page = getAnalyticsPage(params);
  const announcement = useEndFlagObject(notice);
  // Closing the card is remembered in this component's state alone, so the card is back once the
  // screen is mounted anew.
  const [isAnnounced, setIsAnnounced] = useState(true);
  // Shared by the footer and the address within the content, which both set it, and by CartSheets,
  // which gets it and resets it after a choice.
  const [isChoosingAddress, setIsChoosingAddress] = useState(false);
  const { userId } = useSelector(signedInAccount);
  const hasTwoCarts = useSelector(isCartMerged);
  // The address is being changed, so the deliveries for the new one aren't known yet.
  const isMoving = useSelector(wholeCartShimmer);
  // The user and the zone identify the query, so a cart that was read for one user or zone isn't
  // taken for that of another.
  const query = useQuery({ userId, zone: useZone() }, () =>
    readCartWithZone(() => readPricedCart(getCartInfoAPI)),
  );
  useOnReturn(query.refetch);
  // While a request is running there is no retry to pass on, so the footer and the sheets can't
  // start a second one.
  const onRetry = query.isFetching ? undefined : query.refetch;
  const cart = useSelector(lastKnownCart);
  // A cart that is null, has no total or has a total of 0 counts as empty: the placeholder takes
  // its place and the footer goes away.
  const hasItems = !!cart?.total_quantity;
  const delivery = useDeliveryAddress({ service: 'pharmacy' });
  const offer = useUpsellOffer();
  // Hooks must run on every render, so before a cart is known the selection works on an empty list
  // instead of being skipped.
  const selection = useSelection(cart ? cartView(cart).lines : [], page);
  const checkout = useOpenCheckout({ delivery, page, hasOffer: offer.shouldShow });
  useReportCartView(cart, !!delivery.address, page);

  // During a change of address the store can still hold the old cart, so the body is told that it
  // has no data and is fetching, which leads to the skeleton. In a low window the address moves
  // from the footer into the scrolled content, where it needs a signed-in user and a known
  // address; both places open the same sheet. The popup for merging waits for a signed-in user
  // too.
  return (
    <Screen
      header={<WithIconsContainer title={t('MyCart.MyCartHeader')} hideBackIcon />}
      isFooterFirst
      style={styles.content}
      footer={
        hasItems &&
        !isMoving &&
        (selection.isActive ? (
          <SelectionBar selection={selection} />
        ) : (
          <FooterButton
            cart={cart}
            delivery={delivery}
            isBusy={checkout.isPending}
            hasAddress={!isLow}
            onChangeAddress={() => setIsChoosingAddress(true)}
            onContinue={checkout.openCheckout}
            onRetry={onRetry}
          />
        ))
      }
    >
      {!!announcement && isAnnounced && (
        <AnnouncementCard announcement={announcement} onClose={() => setIsAnnounced(false)} />
      )}
      <QueryBody
        query={isMoving ? { ...query, data: undefined, isFetching: true } : { ...query, data: cart }}
        loading={<ShipmentSkeleton />}
        isEmpty={() => !hasItems}
        empty={
          <>
            <PlaceholderView
              image={EMPTY_CART}
              title={t('MyCart.YourCartisEmpty')}
              description={t('MyCart.emptyCardSubheading')}
              enableButton
              buttonTitle={t('MyCart.StartShopping')}
              onPressButton={() => navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } })}
            />
            <LegendaryShoppingList page={page} />
          </>
        }
      >
        {shownCart => (
          <CartContent
            cart={shownCart}
            page={page}
            wasPrescribed={params?.isDoctorIntentGiven}
            selection={selection}
            isOutside={delivery.isOutside}
            refetch={query.refetch}
          >
            {isLow && !!userId && delivery.address && (
              <DeliveryAddress
                address={delivery.address}
                isOutside={delivery.isOutside}
                onChange={() => setIsChoosingAddress(true)}
              />
            )}
          </CartContent>
        )}
      </QueryBody>
      {cart && (
        <CartSheets
          cart={cart}
          page={page}
          checkout={checkout}
          offer={offer}
          isChoosingAddress={isChoosingAddress}
          onAddressChosen={() => setIsChoosingAddress(false)}
          onRetry={onRetry}
        />
      )}
      {!!userId && hasTwoCarts && <MergeCartPopup />}
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 24 } });

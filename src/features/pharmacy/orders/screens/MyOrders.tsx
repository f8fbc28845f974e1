import { useNavigation } from '@react-navigation/native';
import Package from 'lucide-react-native/icons/package';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { OrderCard } from '../components/OrderCard';
import { ReorderSteps } from '../components/ReorderSteps';
import { orderFilters } from '../logic/orderFilters';
import { useOrderList, type ListedOrder } from '../logic/useOrderList';
import { useReorderProcess } from '../logic/useReorderProcess';

const noOrders = topicIcon(Package);

/** All orders that the user has placed with the pharmacy. */
export function MyOrders({ route: { params } }: ScreenProps<'MyOrders'>) {
  const t = useText();
  const { getState, goBack, navigate } = useNavigation();
  // Only Saudi Arabia lists purchases in a pharmacy.
  const isSaudi = useSelector(isSaudiMarket);
  const { filter, setFilter, inStore, pages, isGuest } = useOrderList();
  const canFilter = isSaudi && !isGuest;
  const [isFilterOpen, setIsFilterOpen] = useState(false);
  const reorder = useReorderProcess();

  function leavePage() {
    const account = { name: 'TabBar', params: { screen: 'Account' } };
    if (!getState()?.index) navigationRef.reset({ index: 0, routes: [account] });
    else if (params?.isFromQuickLink || params?.isFromOSC) openHome();
    else goBack();
  }

  function openDetails({ order_id, order_status, rxOrder, flash }: ListedOrder) {
    const screen_name = GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_ORDER_LIST;
    void createEvent(
      GA_MY_ORDERS.ORDER_DETAIL,
      { screen_name, order_id, order_status },
      { to: ['appAnalytics'] },
    );
    navigate('MyOrderDetails', { order_id, isRxOrder: rxOrder, isFlash: flash, isInstore: inStore });
  }

  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('MyOrderDetails.MyOrder')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={leavePage}
          rightText={canFilter && t(`OrderFilter.${filter}`)}
          rightTextOnClick={() => setIsFilterOpen(true)}
          // Some filters have long names. In one line they would leave no space for the title.
          rightTextStyle={{ maxWidth: 120 }}
          rightImage1={canFilter && CommonImages.ARROW_DOWN_GREY}
          rightImage1OnClick={() => setIsFilterOpen(true)}
        />
      }
    >
      {isGuest ? (
        <PlaceholderView
          image={noOrders}
          title={t('MyOrders.guestTitle')}
          description={t('MyOrders.guestText')}
        >
          <SignInButton referrerPage="MyOrders" />
        </PlaceholderView>
      ) : (
        <SensitiveView style={{ flex: 1 }}>
          <PagedList
            key={filter}
            query={pages}
            rowShapes={[{ height: 150, borderRadius: 12 }]}
            renderItem={order => (
              <OrderCard
                order={order}
                onOpen={() => openDetails(order)}
                reorder={inStore || !order.names.length ? undefined : reorder}
              />
            )}
            empty={
              <PlaceholderView
                image={noOrders}
                title={t('MyOrderDetails.NoOrder')}
                description={inStore ? t('MyOrderDetails.nofound') : undefined}
                enableButton
                buttonTitle={t('ReturnRequest.continue')}
                onPressButton={() =>
                  navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } }, { pop: true })
                }
              />
            }
          />
        </SensitiveView>
      )}
      <ItemSelectionBottomSheet
        visible={isFilterOpen}
        onClose={() => setIsFilterOpen(false)}
        title={t('OrderFilter.title')}
        searchEnabled={false}
        items={orderFilters.map(value => ({ value, label: t(`OrderFilter.${value}`) }))}
        selectedItemData={{ value: filter }}
        onSelect={({ value }) => {
          setIsFilterOpen(false);
          setFilter(value);
        }}
      />
      <ReorderSteps {...reorder} />
    </Screen>
  );
}

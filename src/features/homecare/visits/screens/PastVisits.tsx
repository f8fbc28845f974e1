/*
 * Lists the completed bookings of the signed-in account page by page. The account's id goes into
 * each request together with a limit and an offset, and the bookings of a page become rows that
 * PagedList draws as tiles with their status. The list is fetched again when the user returns to
 * the screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE, useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { BookingTile } from '../../components/BookingTile';
import { VisitStatus } from '../../components/VisitStatus';
import { getCompletedOrders } from '../../data/bookings';

/**
 * Kept outside the component, so the list gets the same array at each render.
 */
const rowShapes = [{ height: 116, borderRadius: 12 }];

/** The past visits at home, the latest one first. */
export function PastVisits() {
  const t = useText();
  const { navigate } = useNavigation();
  const { userId } = useSelector(signedInAccount);
  // The offset follows from the page number: with a page size of 20, page 0 starts at 0 and page 2
  // at 40. Nothing is sorted here, so the order is that of the answer. The bookingId doubles as
  // the row's id and has to be unique across the pages.
  const bookings = useInfiniteQuery(
    userId,
    (id, page) =>
      sendRequest(getCompletedOrders, {
        params: { id, limit: PAGE_SIZE, offset: page * PAGE_SIZE },
        showLoader: false,
      }),
    page => page.map(booking => ({ id: booking.bookingId, booking })),
  );
  useOnReturn(bookings.refetch);
  // Scrolling is turned off on the Screen, which leaves it to the list.
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={t('PastVisits.title')} handleNavigation={goBackOrHome} />}
    >
      <PagedList
        query={bookings}
        rowShapes={rowShapes}
        empty={
          <PlaceholderView
            image={PharmacyImages.EMPTY_LIST}
            title={t('PastVisits.none')}
            enableButton
            buttonTitle={t('HomecareCart.emptyCartButton')}
            onPressButton={() => navigate('Explore')}
          />
        }
        renderItem={({ booking }) => (
          <BookingTile booking={booking} orderType={APPOINTMENT_TYPE.PAST}>
            <VisitStatus status={booking.status} />
          </BookingTile>
        )}
      />
    </Screen>
  );
}

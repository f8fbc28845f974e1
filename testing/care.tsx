/*
 * Gives tests of home care their screens, and a way to a held time without going through the
 * pages. The hold uses the app's own requests and its own choice of day: it asks for the times of
 * a service, takes the first free period of the chosen day and blocks it. This needs a signed-in
 * user in the store, but nothing has to be rendered.
 */
import { Text } from 'react-native';
import { createTabBar } from '@/app/container/root/TabBar';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { HomeImages } from '@/base/pictures/homeImages';
import { store } from '@/base/store/store';
import { blockSlot } from '@/features/homecare/data/bookings';
import { getMainCartSlot } from '@/features/homecare/data/cart';
import { getSelectedTime } from '@/features/homecare/logic/getSelectedTime';
import { careResultScreens, careScreens } from '@/features/homecare/routes';
import { sendRequest } from '@/server/network/sendRequest';

const Home = () => <Text>Home</Text>;

/** The screens of home care, with the last ones in the home tab. */
export const homecareScreens: readonly ScreenEntry[] = [
  {
    name: 'TabBar',
    component: createTabBar([
      {
        name: 'Home',
        title: 'Home.tab',
        icon: HomeImages.TAB,
        screens: [{ name: 'home', component: Home }, ...careResultScreens],
      },
    ]),
  },
  ...careScreens,
];

/**
 * One place for both requests, so that the time is held where it was offered. The first takes
 * numbers, the second text.
 */
const downtown = { latitude: 25.1972, longitude: 55.2744 };

/** Holds the first free time for the signed-in user, and returns the id of the held time. */
export async function holdFirstFreeTime(service: string) {
  const { userId, name } = store.getState().userReducer.loggedInUser;
  const days = await sendRequest(getMainCartSlot, { params: { services: service, ...downtown } });
  const { day } = getSelectedTime(days);
  // Each entry is a period's name with its details, and only the name is needed for the hold. If
  // the day has no free period, the destructuring throws here.
  const [period] = Object.entries(day!).find(
    ([, periodDetails]) => (periodDetails as { availability?: boolean }).availability,
  )!;
  return sendRequest(blockSlot, {
    params: {
      customerInfo: {
        customerId: userId,
        name,
        phone: '',
        email: '',
        city: 'Dubai',
        address: 'Downtown',
        latitude: `${downtown.latitude}`,
        longitude: `${downtown.longitude}`,
      },
      price: [{ typeId: service, price: 120 }],
      consignments: [
        {
          serviceDateTime: day!.date,
          schedule: period,
          bookedservices: [{ typeId: service, price: 120, packageId: '' }],
        },
      ],
    },
  });
}

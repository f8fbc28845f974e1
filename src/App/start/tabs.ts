import { createTabBar } from '@/App/container/root/TabBar';
import { ProfileImages } from '@/common/pictures/profileImages';
import { settingsScreens } from '@/Velmocore/MySettings/routes';

/** The tabs in the order in which they stand. A feature that has one adds its line. */
export const TabBar = createTabBar([
  { name: 'Account', title: 'Settings.title', icon: ProfileImages.GEAR_ICON, screens: settingsScreens },
]);

import NetInfo from '@react-native-community/netinfo';
import type { Connectivity } from './types';

// The app only needs to know whether the phone has a network. By default, the library would also regularly send
// requests to a server of its own.
NetInfo.configure({ reachabilityShouldRun: () => false });

let latestState: boolean | undefined;

export const connectivity: Connectivity = {
  isConnected: () => latestState,
  watch: listener =>
    NetInfo.addEventListener(({ isConnected }) => {
      latestState = isConnected ?? undefined;
      listener();
    }),
  check: () => void NetInfo.refresh(),
};

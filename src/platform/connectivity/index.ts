import NetInfo from '@react-native-community/netinfo';
import type { Connectivity } from './types';

// Whether the phone has a network is enough. Left to itself the library also asks a server of its own again and again.
NetInfo.configure({ reachabilityShouldRun: () => false });

let latest: boolean | undefined;

export const connectivity: Connectivity = {
  isConnected: () => latest,
  watch: listener =>
    NetInfo.addEventListener(({ isConnected }) => {
      latest = isConnected ?? undefined;
      listener();
    }),
  check: () => void NetInfo.refresh(),
};

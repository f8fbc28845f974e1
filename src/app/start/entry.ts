// The app loads this file first. Keep its imports few: the splash picture waits for them.
import '@/platform/styles/lazyStyles';
import { registerRootComponent } from 'expo';
import { launchScreen } from '@/platform/launchScreen';
import { IntermediateryInitializerComponent } from './IntermediateryInitializerComponent';

launchScreen.hold();
registerRootComponent(IntermediateryInitializerComponent);

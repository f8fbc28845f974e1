// The first file that is loaded. Keep its imports few: the first picture waits for them.
import '@/platform/styles/lazyStyles';
import { registerRootComponent } from 'expo';
import { launchScreen } from '@/platform/launchScreen';
import { IntermediateryInitializerComponent } from './IntermediateryInitializerComponent';

launchScreen.hold();
registerRootComponent(IntermediateryInitializerComponent);

// The first file that a browser gets. What it imports, the first picture waits for: the application comes behind that.
import '@/platform/styles/late';
import { registerRootComponent } from 'expo';
import { launchScreen } from '@/platform/launchScreen';
import { IntermediateryInitializerComponent } from './IntermediateryInitializerComponent';

launchScreen.hold();
registerRootComponent(IntermediateryInitializerComponent);

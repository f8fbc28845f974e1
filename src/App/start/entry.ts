import { registerRootComponent } from 'expo';
import { IntermediateryInitializerComponent } from './IntermediateryInitializerComponent';
import { startLanguages } from './languages';
import { startStore } from './store';

startStore();
startLanguages();
registerRootComponent(IntermediateryInitializerComponent);

import Constants from 'expo-constants';
import type { Settings } from './types';

/** The build's settings, from `app.config.ts`. */
export const settings = Constants.expoConfig?.extra as Settings;

import * as SplashScreen from 'expo-splash-screen';

/** The image that the phone shows while the app loads. */
export const launchScreen = {
  /** Keeps the image until `end` is called, even if the app has already rendered something. */
  hold() {
    SplashScreen.setOptions({ fade: true, duration: 200 });
    void SplashScreen.preventAutoHideAsync();
  },
  end: () => SplashScreen.hide(),
};

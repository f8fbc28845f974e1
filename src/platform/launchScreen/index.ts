import * as SplashScreen from 'expo-splash-screen';

/** The picture that the phone shows while the application loads. */
export const launchScreen = {
  /** Keeps it until `end`, however early something is drawn. */
  hold() {
    SplashScreen.setOptions({ fade: true, duration: 200 });
    void SplashScreen.preventAutoHideAsync();
  },
  end: () => SplashScreen.hide(),
};

import { DefaultTheme } from '@react-navigation/native';
import { useEffect, useState, type PropsWithChildren } from 'react';
import { useSelector } from 'react-redux';
import { supportedLanguageCodes } from '@/base/constants/app';
import { configValue } from '@/base/helpers/appConfig';
import { MODULE } from '@/base/helpers/businessLines';
import { announceScreen } from '@/base/navigation/announceScreen';
import { NavigationContainer } from '@/base/navigation/container';
import { ScreenStates } from '@/base/navigation/lazyComponent';
import { openUnhandled } from '@/base/navigation/openUnhandled';
import { navigationRef } from '@/base/navigation/ref';
import { RouteContext } from '@/base/navigation/RouteContext';
import type { RootState } from '@/base/store/state';
import { useCurrentLanguage } from '@/base/texts/text';
import { backButton } from '@/platform/backButton';
import { crashReports } from '@/platform/crashReports';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { followOutsideLinks } from '@/server/links/outsideLinks';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { InternetConnectionScreen } from '../fallbacks/InternetConnectionScreen';
import { screenStates } from '../fallbacks/screenStates';
import { ForceUpdateView } from '../forcedUpdate/ForceUpdateView';
import { BottomToast } from '../toasts/BottomToast';
import { useIsOffline } from '../useIsOffline';
import { handleBackButtonClick } from './handleBackButtonClick';
import { LogicProcessor } from './LogicProcessor';
import { onAppStart } from './onAppStart';
import { onNavigationStateChange } from './onNavigationStateChange';

const selectHasToken = (state: RootState) => Boolean(tokenRecordOf(state).token);

/** The root of the navigation. It contains the stack of all screens. */
export function Routes({ children }: PropsWithChildren) {
  const [selectedBusinessUnit, changeBusinessUnit] = useState<string>(MODULE.ZEKO);
  const offersTab = configValue(useSelector(appConfigSelector), 'offer_tab_config');
  const [hasStarted, setHasStarted] = useState(false);
  const [isSplashOver, setIsSplashOver] = useState(false);
  const [showRoutesUI, setShowRoutesUI] = useState(true);
  const isRightToLeft = useCurrentLanguage() === supportedLanguageCodes.AR;
  // Without a token no screen can show data, and without a network the app gets no token.
  const hasToken = useSelector(selectHasToken);
  const hasNoData = useIsOffline() && !hasToken && isSplashOver;

  useEffect(() => {
    void onAppStart().finally(() => setHasStarted(true));
    return followOutsideLinks();
  }, []);
  // This listener is added after that of React Navigation, so it is called first.
  useEffect(() => backButton.on(handleBackButtonClick), []);

  function onStateChange() {
    onNavigationStateChange();
    announceScreen();
    setIsSplashOver(navigationRef.getCurrentRoute()?.name !== 'Splash');
  }

  function onReady() {
    crashReports.watchNavigation(navigationRef);
    // If the app starts without the splash screen, the first screen causes no change of state.
    if (navigationRef.getCurrentRoute()?.name !== 'Splash') onStateChange();
  }

  return (
    <RouteContext value={{ selectedBusinessUnit, changeBusinessUnit, offersTab }}>
      <ScreenStates value={screenStates}>
        {showRoutesUI && (
          <NavigationContainer
            ref={navigationRef}
            theme={DefaultTheme}
            direction={isRightToLeft ? 'rtl' : 'ltr'}
            onReady={onReady}
            onStateChange={onStateChange}
            onUnhandledAction={openUnhandled}
          >
            {children}
          </NavigationContainer>
        )}
        {hasNoData && <InternetConnectionScreen />}
        <ForceUpdateView setShowRoutesUI={setShowRoutesUI} />
      </ScreenStates>
      {hasStarted && <LogicProcessor />}
      <BottomToast />
    </RouteContext>
  );
}

import { DeepLink } from '@/App/links/deepLink';
import { isOwnSite } from '@/App/links/address';
import { goBackOrHome } from '@/App/navigation/home';
import { DEEPLINK_FROM } from '@/App/links/origins';
import type { ScreenProps } from '@/App/navigation/routes';
import { ZekoAutomationIds } from '@/common/components/automation/zekoIds';
import { HeaderWithIcons } from '@/common/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/common/components/screen/PlaceholderView';
import { Screen } from '@/common/components/screen/Screen';
import { CommonImages } from '@/common/pictures/commonImages';
import { useText } from '@/common/texts/text';
import { useCustomTheme } from '@/common/theme/orbisk';
import { useTokenizedTheme } from '@/common/theme/tokenized';
import { LandingPageView } from './LandingPageView';

/** "summer_sale" as a title: "Summer Sale". */
const titleOf = (name: string) =>
  name.replaceAll('_', ' ').replace(/(^|\s)\S/g, beginning => beginning.toUpperCase());

const openLink = (link: string) =>
  void DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NORMAL, { link });

/** A page of the public website, whose buttons open screens of the application. */
export function HtmlLandingPage({ route }: ScreenProps<'HtmlLandingPage'>) {
  const { url = '', title = '' } = route.params ?? {};
  const t = useText();
  const theme = useTokenizedTheme();
  return (
    <Screen
      scrolls={false}
      style={{ paddingBottom: 60 }}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={titleOf(title)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          leftImageAutomation={ZekoAutomationIds.ZEKO_HOME_AUTOMATION.BACK_ARROW}
        />
      }
    >
      {isOwnSite(url) ? (
        <LandingPageView url={url} onLink={openLink} />
      ) : (
        <PlaceholderView
          theme={theme}
          image={CommonImages.SOMETHING_WENT_WRONG}
          title={t('Screen.couldNotLoad')}
        />
      )}
    </Screen>
  );
}

import { openDeepLink } from '@/server/links/openDeepLink';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { isExternalPage, isWebsitePage } from '@/server/links/address';
import { goBackOrHome } from '@/base/navigation/home';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { ScreenProps } from '@/base/navigation/routes';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { WebsiteView } from '@/components/websitePage/WebsiteView';

/** "summer_sale" as a title: "Summer Sale". */
const titleOf = (name: string) =>
  name.replaceAll('_', ' ').replace(/(^|\s)\S/g, beginning => beginning.toUpperCase());

/** Pages of other sites open in the browser, which shows their address. What a page says beside its links is no link. */
function openLink(said: string) {
  if (/[\s"'{}]/.test(said)) return;
  void (isExternalPage(said) ? openWebAddress(said) : openDeepLink(DEEPLINK_FROM.NORMAL, { link: said }));
}

/** A page of the public website, whose buttons open screens of the application. */
export function HtmlLandingPage({ route }: ScreenProps<'HtmlLandingPage'>) {
  const { url = '', title } = route.params ?? {};
  const t = useText();
  return (
    <Screen
      scrolls={false}
      style={{ paddingBottom: 60 }}
      header={
        <HeaderWithIcons
          headerTitle={titleOf(title ?? '')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      {isWebsitePage(url) ? (
        <WebsiteView url={url} onMessage={openLink} />
      ) : (
        <PlaceholderView image={CommonImages.SOMETHING_WENT_WRONG} title={t('Screen.couldNotLoad')} />
      )}
    </Screen>
  );
}

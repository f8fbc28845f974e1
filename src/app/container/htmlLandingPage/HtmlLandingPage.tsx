import { openWebAddress } from '@/base/helpers/linksOpen';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { isExternalPage, isWebsitePage } from '@/server/links/address';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

/** Turns "summer_sale" into "Summer Sale". */
const toTitle = (name: string) =>
  name.replaceAll('_', ' ').replace(/(^|\s)\S/g, firstLetter => firstLetter.toUpperCase());

/**
 * Matches links, even if they contain a text such as "vitamin c". Pages also send sentences, whose first word has no "/"
 * or "?" in it, and JSON.
 */
const LINK = /^[^\s\d"'{[][^\s"']*(?:[/?:]\S|$)/;

/** Other websites open in the browser, which shows their address. Messages that aren't links are ignored. */
function openLink(message: unknown) {
  const text = typeof message === 'string' ? message.trim() : '';
  if (!LINK.test(text)) return;
  // Encode spaces before the checks: a web address with a space isn't valid.
  const link = text.replace(/\s/g, encodeURIComponent);
  void (isExternalPage(link) ? openWebAddress(link) : openDeepLink(DEEPLINK_FROM.NORMAL, { link }));
}

/** A page of the group's website. Its buttons open screens of the app. */
export function HtmlLandingPage({ route }: ScreenProps<'HtmlLandingPage'>) {
  const { url = '', title } = route.params ?? {};
  const t = useText();
  return (
    <Screen
      scrolls={false}
      style={{ paddingBottom: 60 }}
      header={
        <HeaderWithIcons
          headerTitle={toTitle(title ?? '')}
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

/*
 * Shows a row of round buttons that open web pages in social networks. The list in the code fixes
 * the order, the logos and the market of each network, while the app configuration supplies the
 * addresses. A network appears only if it fits the market and has an address.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { FacebookLogo, InstagramLogo } from '@/base/pictures/brandLogos';
import type { Picture } from '@/base/pictures/picture';
import { isSaudiMarket } from '@/base/store/market';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SnapchatLogo, TikTokLogo, TwitterLogo, YouTubeLogo } from './socialLogos';

/**
 * These ids are shared by all the buttons, so they don't tell the networks apart.
 */
const { SOCIAL_ICON, SOCIAL_ICON_IMAGE } = ZekoAutomationIds.MORE_MENU_AUTOMATION;

interface Network {
  name: string;
  mark: Picture;
  /** Set if the network is shown in only one of the two markets. */
  inSaudi?: boolean;
}

/**
 * Each `name` must equal the configuration's `mediaName` exactly, including capitals, and is also
 * read out as the label of the link.
 */
const networks: Network[] = [
  { name: 'Facebook', mark: FacebookLogo },
  { name: 'Instagram', mark: InstagramLogo },
  { name: 'Twitter', mark: TwitterLogo },
  { name: 'Tiktok', mark: TikTokLogo, inSaudi: true },
  { name: 'Youtube', mark: YouTubeLogo, inSaudi: false },
  { name: 'Snapchat', mark: SnapchatLogo, inSaudi: true },
];

/** Links to Pellio's pages in those social networks that the current market uses. */
export function SocialLinks() {
  const { border } = useTokenizedTheme();
  const isSaudi = useSelector(isSaudiMarket);
  const pages = App_Common_Configs.APP_CONFIG_FLAGS?.app_common?.moreMenuFooter ?? [];
  // If a name occurs twice in the configuration, the first entry counts.
  const getUrl = (name: string) => pages.find(({ mediaName }) => mediaName === name)?.mediaUrl;
  // A missing `inSaudi` defaults to the current market, so the comparison holds in both: Facebook
  // gives true === true in Saudi Arabia and false === false elsewhere. Tiktok has true and passes
  // only in the first case, Youtube has false and passes only in the second.
  const visibleNetworks = networks.filter(
    ({ name, inSaudi = isSaudi }) => inSaudi === isSaudi && getUrl(name),
  );
  // Without this, the empty row would still add its top margin.
  if (!visibleNetworks.length) return null;
  return (
    <View style={styles.row}>
      {visibleNetworks.map(({ name, mark }) => (
        <Press
          key={name}
          accessibilityRole="link"
          accessibilityLabel={name}
          onPress={() => void openWebAddress(getUrl(name))}
          pressedOpacity={0.6}
          style={[styles.button, { borderColor: border.border_default }]}
          {...renderAutomationIDs(SOCIAL_ICON)}
        >
          <Graphic source={mark} style={styles.mark} {...renderAutomationIDs(SOCIAL_ICON_IMAGE)} />
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginTop: 8 },
  button: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 24,
  },
  mark: { width: 24, height: 24 },
});

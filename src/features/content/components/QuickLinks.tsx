import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { scale } from '@/base/helpers/screenSize';
import { formatTileName } from '@/base/texts/formatTileName';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ContentAutomationIds } from '@/components/automation/contentIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { BlockProps, ContentItem } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const { QUICK_LINKS_LEFT_BOX, QUICK_LINKS_RIGHT_BOX } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

/** Parameters that tell the opened screen where the user pressed the link. */
const navigationParams = {
  isFromQuickLink: true,
  fromModule: INITIATION_SOURCES.EPHARMACY_HOMEPAGE,
  showBottomTabbar: true,
  isLogged: false,
  routeToBeNavigated: 'More',
};

function press({ title, mobileLink }: ContentItem) {
  void createEvent(GA_VELMO_HOME.QUICK_LINK_CLICK, {
    screen_name: INITIATION_SOURCES.EPHARMACY_HOMEPAGE,
    pellio_category: 'epharmacy',
    selection: title,
    page_type: 'homepage',
  });
  void openDeepLink(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, {
    linkMobile: mobileLink,
    navigationParams,
  });
}

/** Up to four links, two in a row. */
export function QuickLinks({ data }: BlockProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const links = (data.media ?? []).slice(0, 4).filter(({ mobile, title }) => mobile || title);
  if (!links.length) return null;
  return (
    <BlockFrame data={{ ...data, title: data.title || t('Home.quickLinks') }}>
      <View style={styles.links}>
        {links.map((link, index) => (
          <Press
            key={link.id ?? index}
            accessibilityRole="link"
            onPress={() => press(link)}
            pressedOpacity={0.6}
            style={styles.box}
            {...renderAutomationIDs(index % 2 ? QUICK_LINKS_RIGHT_BOX : QUICK_LINKS_LEFT_BOX)}
          >
            <Graphic source={link.mobile} style={styles.icon} />
            <Text
              numberOfLines={2}
              style={styles.title}
              {...renderAutomationIDs(ContentAutomationIds.QUICK_LINK.TITLE)}
            >
              {formatTileName(link.title)}
            </Text>
          </Press>
        ))}
      </View>
    </BlockFrame>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    links: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
    box: {
      minHeight: scale(55),
      // Two in a row. A single one fills the row.
      flexBasis: '40%',
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      padding: 10,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: colors.neutral_0,
    },
    icon: { width: 24, height: 24 },
    title: { ...typography.content_semibold, flex: 1, color: text.text_heading },
  });

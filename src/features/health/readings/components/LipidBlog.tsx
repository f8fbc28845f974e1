/*
 * Loads a block of articles from the CMS and shows them as a list of pressable cards. Until the
 * query holds a list with at least one article, the component renders nothing. Each card reports
 * an impression once it becomes visible, and a press reports a click before the article's deep
 * link is opened. Both reports go through one helper, so their events differ only in name.
 */
import { StyleSheet, Text, View } from 'react-native';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { getOnboadingDataCMS } from '@/features/person/data/onboarding';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';

const { BLOG_CLICK, BLOG_IMPRESSIONS } = GA_HEALTH_PROFILE;

/**
 * The response is only checked for being an array, so any of these fields can be absent. A card
 * without a link is still shown, but can't be pressed.
 */
interface Article {
  title?: string;
  imageMobile?: string;
  linkMobile?: string;
}

/** Articles about blood fats. Hidden if there are none, or if they can't be read. */
export function LipidBlog() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const query = useOptionalQuery('LIPID_PROFILE_BLOG', async (block): Promise<Article[]> => {
    const { data } = await sendRequest(getOnboadingDataCMS, { params: block, showLoader: false });
    // Any answer that isn't an array becomes an empty list, which the length check below treats
    // like a missing answer.
    return Array.isArray(data) ? data : [];
  });
  // This hook has to stay above the early return, because React needs the same hooks in the same
  // order on every render.
  const reportOnce = useImpressionFilter();
  if (!query.data?.length) return null;
  // Positions are counted from 1, so the article at index 0 is reported as position 1.
  const report = (event: typeof BLOG_CLICK | typeof BLOG_IMPRESSIONS, { title }: Article, index: number) =>
    analyticsHealthProfile({
      eventName: event,
      screenName: t('HealthProfile.lipids'),
      value: {
        blog_category: '',
        blog_name: title,
        position: index + 1,
        section_name: t('HealthProfile.goodToRead'),
        type: '',
      },
    });
  return (
    <View style={styles.whole}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('HealthProfile.goodToRead')}
      </Text>
      {query.data.map((article, index) => (
        <InViewPort
          key={index}
          onChange={isVisible =>
            isVisible && reportOnce(index, () => report(BLOG_IMPRESSIONS, article, index))
          }
        >
          <Press
            accessibilityRole="link"
            disabled={!article.linkMobile}
            onPress={() => {
              // The click is reported first and the link isn't awaited, so the event doesn't
              // depend on how opening the link ends.
              report(BLOG_CLICK, article, index);
              void openDeepLink(DEEPLINK_FROM.NORMAL, { link: article.linkMobile });
            }}
            pressedOpacity={0.7}
            style={styles.article}
          >
            <Graphic source={article.imageMobile} resizeMode="cover" style={styles.picture} />
            <Text style={styles.title}>{article.title}</Text>
          </Press>
        </InViewPort>
      ))}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12, paddingVertical: 24 },
    heading: { ...typography.headline_bold, color: text.text_heading },
    article: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    picture: { width: 88, height: 88 },
    title: { ...typography.subhead_bold, flex: 1, paddingEnd: 12, color: text.text_heading },
  });

import { FlatList, StyleSheet, Text, View } from 'react-native';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import type { AnalyticsEventParams } from '@/base/analytics/params';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { BlogItem, type Blog } from '../components/BlogItem';
import { openContentLink } from '../logic/openContentLink';

export interface BlogSection {
  title?: string;
  viewAll?: boolean;
  linkMobileViewAll?: string;
  /** The background colour of the whole section. */
  bgColor?: string;
  blogs?: readonly Blog[];
}

interface Props {
  section?: BlogSection;
  /** The fields that describe the page, for analytics events. */
  page: AnalyticsEventParams;
  /** Fields about the topic, for analytics events. "View all" leaves them out, since it leads to all topics. */
  topicParams?: AnalyticsEventParams;
}

/** A row of articles about health. It is hidden if there are none. */
export function HealthBlogCarousel({ section = {}, page, topicParams }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const reportOnce = useImpressionFilter();
  const { title, blogs = [], linkMobileViewAll, bgColor } = section;
  if (!blogs.length) return null;

  const report = (event: Parameters<typeof analyticsHealthProfile>[0]['eventName'], blog?: Blog) =>
    analyticsHealthProfile({
      eventName: event,
      value: {
        ...page,
        blog_category: blog?.blogCategory ?? '',
        blog_name: blog?.title ?? '',
        position: blog?.order || '',
        section_name: title,
        type: blog ? '' : 'blogs',
        ...(blog && topicParams),
      },
    });
  return (
    <View style={[styles.section, !!bgColor && [styles.background, { backgroundColor: bgColor }]]}>
      <View style={styles.head}>
        <Text style={styles.title} accessibilityRole="header">
          {title}
        </Text>
        {!!section.viewAll && !!linkMobileViewAll && (
          <Press
            itemName={title}
            pressedOpacity={0.6}
            onPress={() => {
              report(GA_HEALTH_PROFILE.COMMON_VIEW_ALL);
              openContentLink(linkMobileViewAll);
            }}
          >
            <Text style={styles.all}>{t('Blog.viewAll')}</Text>
          </Press>
        )}
      </View>
      <FlatList
        horizontal
        data={blogs}
        keyExtractor={(_, index) => `blog-${index}`}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cards}
        renderItem={({ item, index }) => (
          <InViewPort
            onChange={isVisible =>
              isVisible && reportOnce(index, () => report(GA_HEALTH_PROFILE.BLOG_IMPRESSIONS, item))
            }
          >
            <BlogItem
              blog={item}
              onPress={() => {
                report(GA_HEALTH_PROFILE.BLOG_CLICK, item);
                openContentLink(item.linkMobile);
              }}
            />
          </InViewPort>
        )}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    background: { padding: 16, borderRadius: 12 },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    all: { ...typography.content_bold, color: text.action },
    cards: { gap: 12 },
  });

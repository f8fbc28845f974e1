import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import type { Picture } from '@/base/pictures/picture';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Sky } from '@/components/images/Sky';
import { LocationView } from '@/features/places/shared/LocationView';
import type { ContentComponent } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockBoundary } from './BlockBoundary';
import { HeaderBanners } from './HeaderBanners';
import { TitleBar } from './TitleBar';
import { WithSearchContainer } from './WithSearchContainer';

const SKY_HEIGHT = 150;

export interface SkyPicture {
  picture: Picture;
  isDark: boolean;
}

interface Props {
  /** The header that the editors made. A page without one has a plain bar. */
  data?: ContentComponent;
  title?: string;
  identifier: string;
  sky?: SkyPicture;
  /** Replaces the bar with the title and the back button. */
  children?: ReactNode;
  /** Shown between the search and the banners. */
  belowSearch?: ReactNode;
}

/** The top of a page: title, back button, search and banners. It scrolls away with the page. */
export function HeaderContainer({ data, title, identifier, sky, children, belowSearch }: Props) {
  const page = useBlockAnalytics();
  const { colors, text } = useTokenizedTheme();
  const backgroundColor = data?.backgroundColor || colors.primary_400;

  const isLight = sky ? !sky.isDark : !!data?.backgroundColor;
  const color = (!sky && data?.textColor) || (isLight ? text.text_heading : colors.neutral_0);

  const reportSearch = () =>
    void createEvent(GA_LOG_EVENT_SEARCH.SEARCH_BAR_CLICK, {
      ...page,
      pellio_category: identifier.replaceAll('-', ' '),
      num_of_recent_autosuggestions: 0,
      num_of_trending_autosuggestions: 0,
    });
  return (
    <View>
      {children ?? (
        <View style={[styles.top, { backgroundColor }]}>
          {sky && <Sky picture={sky.picture} height={SKY_HEIGHT} />}
          <TitleBar
            title={title}
            color={color}
            // There is no page before the partners' page.
            hasBackButton={identifier !== 'carevia'}
          />
          <LocationView />
        </View>
      )}
      <WithSearchContainer
        identifier={identifier}
        handleSearchAnalytics={reportSearch}
        style={children || sky ? styles.searchBelow : [styles.search, { backgroundColor }]}
      />
      {belowSearch}
      <BlockBoundary>
        <HeaderBanners data={data} />
      </BlockBoundary>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: 6, padding: 16, zIndex: 1 },
  search: { paddingBottom: 16 },
  searchBelow: { paddingTop: 16 },
});

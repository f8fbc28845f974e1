import { StyleSheet, View } from 'react-native';
import { scale } from '@/base/helpers/screenSize';
import { headerBanners, type ContentComponent } from '../logic/components';
import { BannerCarousel } from './BannerCarousel';
import { BannerText } from './BannerText';

/** The banners at the top of a page. */
export function HeaderBanners({ data }: { data?: ContentComponent }) {
  const banners = headerBanners(data);
  if (!banners.length) return null;
  return (
    <View style={[styles.background, !!data?.backgroundColor && { backgroundColor: data.backgroundColor }]}>
      <BannerCarousel slides={banners} bannerName="Header Banner" height={scale(188)}>
        {slide => <BannerText slide={slide} />}
      </BannerCarousel>
    </View>
  );
}

const styles = StyleSheet.create({ background: { paddingTop: 16 } });

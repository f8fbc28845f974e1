import { StyleSheet, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Carousel } from '@/components/carousel/Carousel';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { SaveMark } from '@/features/pharmacy/shared/SaveMark';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import type { HomecareDetails } from '../../data/services';
import { useSavedServices } from '../../logic/useSavedServices';
import { ask } from '@/server/network/wrapper';

const HEIGHT = 220;
const readIds = () => ask(getWishListHomecareSkuIDs);

interface Props {
  service: HomecareDetails;
  /** The route on which they stand, for reports. */
  routeName: string;
}

/** What a service looks like, with a heart that keeps it for later. */
export function ServicePictures({ service, routeName }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { photos = [], hisid, name = '' } = service;
  const { saved, change } = useSavedServices(readIds, {
    screenName: t('ServiceAndPackage.serviceDetail'),
    route: { name: routeName },
  });
  const isSaved = !!saved.data?.includes(String(hisid));
  // Without any the logo stands in their place.
  const pictures = photos.length ? photos : [{}];
  return (
    <View>
      <Carousel
        items={pictures}
        label={t('ServicePage.pictures', { name })}
        renderSlide={({ url }) => (
          <ProgressiveImage
            source={{ uri: fastly(url, { height: 500 }) }}
            resizeMode="cover"
            style={styles.picture}
          />
        )}
      />
      <View style={styles.heart}>
        <SaveMark
          label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name })}
          isSaved={isSaved}
          onPress={() => change(service, isSaved)}
        />
      </View>
    </View>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    picture: { width: '100%', height: HEIGHT },
    heart: {
      position: 'absolute',
      top: 12,
      end: 12,
      borderRadius: 22,
      backgroundColor: surface.surface_card,
    },
  });

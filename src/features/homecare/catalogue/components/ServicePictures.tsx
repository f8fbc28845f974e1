import { StyleSheet, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Carousel } from '@/components/carousel/Carousel';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { ShareIcon } from '@/components/status/ShareIcon';
import { SaveButton } from '@/features/pharmacy/shared/SaveButton';
import { sendRequest } from '@/server/network/sendRequest';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import type { HomecareDetails } from '../../data/services';
import { useSavedServices } from '../../logic/useSavedServices';

const HEIGHT = 220;
const readIds = () => sendRequest(getWishListHomecareSkuIDs);

interface Props {
  service: HomecareDetails;
  /** The route that shows the pictures, for analytics. */
  routeName: string;
  onShare: () => void;
}

/** The pictures of a service, with the buttons that save and share it. */
export function ServicePictures({ service, routeName, onShare }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { photos = [], hisid, name = '' } = service;
  const { saved, change } = useSavedServices(readIds, {
    screenName: t('ServiceAndPackage.serviceDetail'),
    route: { name: routeName },
    listing: t('GAHomecare.serviceDetailScreenName'),
  });
  const isSaved = !!saved.data?.includes(String(hisid));
  // Without pictures the logo is shown.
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
      <View style={styles.marks}>
        <View style={styles.mark}>
          <SaveButton
            label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name })}
            isSaved={isSaved}
            onPress={() => change(service, isSaved)}
          />
        </View>
        <ShareIcon
          onShare={onShare}
          showShadow={false}
          customContainerStyle={[styles.mark, styles.inRow]}
          customShareIconStyle={styles.share}
        />
      </View>
    </View>
  );
}

const Styles = ({ surface, text }: TokenizedTheme) =>
  StyleSheet.create({
    picture: { width: '100%', height: HEIGHT },
    marks: { position: 'absolute', top: 12, end: 12, flexDirection: 'row', gap: 8 },
    mark: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: surface.surface_card,
    },
    inRow: { position: 'relative', top: 0, end: 0 },
    share: { width: 18, height: 18, tintColor: text.text_body },
  });

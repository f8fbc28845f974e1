import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { goBackOrHome } from '@/base/navigation/home';
import type { StackNavigation } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { ShopImages } from '@/base/pictures/shopImages';
import { useCurrentLanguage, useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { openAddress } from '@/platform/openAddress';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { isOwnSite } from '@/server/links/address';
import { errorMessageToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { LEAFLET_SOURCE } from '../../logic/leafletSource';
import { parseLeafletMessage } from '../logic/leaflet';

interface Settings {
  title?: { en?: string; ar?: string };
  /** The leaflet as a PDF file. */
  link?: string;
  /** The path of the leaflet on the website. */
  leafLetWebViewUrl?: string;
}

/** The current leaflet, which is a page of the website. Its products open in the app. */
export function Leaflet() {
  const t = useText();
  const language = useCurrentLanguage();
  const { push } = useNavigation<StackNavigation>();
  const {
    title,
    link = '',
    leafLetWebViewUrl: path,
  }: Settings = useFlag(FLAGSMITH_FLAGS.AE_APP_PROMOTION_LEAFLET) ?? {};
  const hasFile = link.startsWith('https://') || isOwnSite(link);

  const exporting = useMutation(async ({ isShared }: { isShared: boolean }) => {
    const file = { name: 'file.pdf', type: 'application/pdf', from: { address: link } };
    try {
      if (isShared) return void (await outgoingFiles.offer(file));
      const result = await outgoingFiles.save(file);
      if (result === 'saved') successToast(t('Leaflet.downloaded'));
      if (result === 'notAllowed') errorMessageToast(t('Leaflet.noPermission'));
    } catch (error) {
      // The user has cancelled the share dialog.
      if ((error as Error).name !== 'AbortError') errorMessageToast(t('Leaflet.failed'));
    }
  });

  function onMessage(text: string) {
    const { sku, page } = parseLeafletMessage(text);
    if (page) void openAddress(page);
    if (sku) push('ProductDetails', { item: { sku, initiation_source: LEAFLET_SOURCE } });
  }
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={title?.[language]}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={hasFile && ShopImages.IC_DOWNLOAD}
          rightImage1OnClick={() => void exporting.mutateAsync({ isShared: false })}
          rightImage1Label={t('Leaflet.download')}
          rightImage2={hasFile && CommonImages.ICON_SHARE}
          rightImage2OnClick={() => void exporting.mutateAsync({ isShared: true })}
          rightImage2Label={t('Leaflet.share')}
        />
      }
    >
      {path ? (
        <WebsiteView url={`${DYNAMIC_WEBSITE_URL()}${path}`} onMessage={onMessage} />
      ) : (
        <PlaceholderView image={PharmacyImages.EMPTY_LIST} title={t('Leaflet.none')} />
      )}
      {exporting.isPending && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingBody />
        </View>
      )}
    </Screen>
  );
}

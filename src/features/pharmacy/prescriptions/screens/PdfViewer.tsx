import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { CommonImages } from '@/base/pictures/commonImages';
import { currentLanguage, useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { DocumentPage } from '@/features/documents/shared/DocumentPage';

type Words = string | Partial<Record<string, string>>;
const inUse = (text?: Words) => (typeof text === 'object' ? text[currentLanguage()] : text);

/** A PDF file from the web, as large as the screen. */
export function PdfViewer({ route: { params } }: ScreenProps<'PdfViewer'>) {
  const t = useText();
  const leaflet = useFlag<{ title?: Words; link?: string }>(FLAGSMITH_FLAGS.AE_APP_PROMOTION_LEAFLET);
  const isLeaflet = !!params.isPromotionLeaflet;
  const title = (isLeaflet ? inUse(leaflet?.title) : params.title) ?? '';
  const address: string = (isLeaflet ? leaflet?.link : params.resource) ?? '';
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <DocumentPage
        key={address}
        file={{ contentType: 'pdf', url: address }}
        name={title || t('DocumentView.number', { number: 1 })}
      />
    </Screen>
  );
}

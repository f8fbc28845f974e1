/*
 * Shows one PDF document below a header with its title. Title and link come either from the page's
 * parameters or, for the promotion leaflet, from a feature flag, and both then go through the same
 * header and `DocumentPage`.
 */
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { currentLanguage, useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { DocumentPage } from '@/features/documents/shared/DocumentPage';

/** Shows a PDF file from the web on the full screen. */
export function PdfViewer({ route: { params } }: ScreenProps<'PdfViewer'>) {
  const t = useText();
  const leaflet = useFlag<{ title?: { en?: string; ar?: string }; link?: string }>(
    FLAGSMITH_FLAGS.AE_APP_PROMOTION_LEAFLET,
  );
  const isLeaflet = !!params.isPromotionLeaflet;
  // The leaflet's title depends on the app's language. If that translation is absent the header
  // stays empty, while the document itself gets a numbered name.
  const title = (isLeaflet ? leaflet?.title?.[currentLanguage()] : params.title) ?? '';
  // Also the key of `DocumentPage`: if the link changes, React mounts a new page instead of
  // reusing the state of the old one.
  const url: string = (isLeaflet ? leaflet?.link : params.resource) ?? '';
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
        key={url}
        file={{ contentType: 'pdf', url: url }}
        name={title || t('DocumentView.number', { number: 1 })}
      />
    </Screen>
  );
}

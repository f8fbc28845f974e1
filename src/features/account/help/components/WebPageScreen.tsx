import { StackActions, useNavigation } from '@react-navigation/native';
import type { ReactNode, Ref } from 'react';
import { isValidUrl } from '@/base/helpers/links';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { WebPage } from './WebPage';
import type { WebPageHandle } from './webPageProps';

interface Props {
  title?: string;
  uri?: string;
  page?: Ref<WebPageHandle>;
  footer?: ReactNode;
  /** Shown on top of the page. */
  children?: ReactNode;
}

/** A screen that shows a page of the website. Without a valid URL, it offers the help centre instead. */
export function WebPageScreen({ title, uri, page, footer, children }: Props) {
  const t = useText();
  const { dispatch } = useNavigation();
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={title || t('HelpCenter.title')} handleNavigation={goBackOrHome} />}
      footer={footer}
    >
      {isValidUrl(uri) ? (
        <>
          <WebPage ref={page} uri={uri} title={title} />
          {children}
        </>
      ) : (
        <PlaceholderView
          image={CommonImages.SOMETHING_WENT_WRONG}
          title={t('Screen.couldNotLoad')}
          enableButton
          buttonTitle={t('HelpCenter.title')}
          onPressButton={() => dispatch(StackActions.replace('HelpCenterView'))}
        />
      )}
    </Screen>
  );
}

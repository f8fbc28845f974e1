import { useEffect } from 'react';
import { getSelectedCategoryName } from '@/base/analytics/category';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenProps } from '@/base/navigation/routes';
import { ContactBlock } from '../../shared/ContactBlock';
import { WebPageScreen } from '../components/WebPageScreen';
import { topicScreenName } from '../logic/topics';

/** The questions and answers of one topic. */
export function FAQWebView({ route: { params } }: ScreenProps<'FAQWebView'>) {
  const { title, uri, screen_name, supportNumber } = params ?? {};
  useEffect(() => {
    void createEvent(GA_LOG_EVENT_HOME.SCREEN_VIEW, {
      screen_name: topicScreenName(screen_name, title),
      page_type: GA_SCREEN_VIEW.CONTENT_PAGE,
      pellio_category: getSelectedCategoryName('PellioCategoryPlaceholder'),
    });
  }, [title]);
  return <WebPageScreen title={title} uri={uri} footer={<ContactBlock supportNumber={supportNumber} />} />;
}

/*
 * Shows the website's skin advisor below a native header. The page's messages go to the handler
 * from useAdvisorMessages, while the header leads back or to the list of earlier reports.
 */
import { useNavigation } from '@react-navigation/native';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { goBackOrHome } from '@/base/navigation/home';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { useAdvisorMessages } from '../logic/useAdvisorMessages';

/**
 * Made once, outside the component, so a render doesn't create another icon.
 */
const reportsIcon = lineIcon(ClipboardList);

/** The skin advisor: a page of the website that asks questions, can analyse a selfie, and recommends products. */
export function SkinAI() {
  const t = useText();
  const { navigate } = useNavigation();
  // This handler is the only way from the page into the app here: the screen itself doesn't look
  // at the messages.
  const handleMessage = useAdvisorMessages();
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t('SkinAdvisor.title')}
          handleNavigation={goBackOrHome}
          rightIcon={reportsIcon}
          rightIconLabel={t('SkinAdvisor.reports')}
          onPressRightIcon={() => navigate('SkinHealthViewList')}
        />
      }
    >
      <WebsiteView
        url={`${DYNAMIC_WEBSITE_URL()}online-pharmacy/skin-advisor`}
        usesCamera
        onMessage={handleMessage}
      />
    </Screen>
  );
}

import { useNavigation } from '@react-navigation/native';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { goBackOrHome } from '@/base/navigation/home';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { useJourney } from '../logic/useJourney';

const reports = lineIcon(ClipboardList);

/** The skin advisor: a page of the website asks, looks at the skin if one likes, and names products. */
export function SkinAI() {
  const t = useText();
  const { navigate } = useNavigation();
  const hear = useJourney();
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t('SkinAdvisor.title')}
          handleNavigation={goBackOrHome}
          rightIcon={reports}
          rightIconLabel={t('SkinAdvisor.reports')}
          onPressRightIcon={() => navigate('SkinHealthViewList')}
        />
      }
    >
      <WebsiteView url={`${DYNAMIC_WEBSITE_URL()}online-pharmacy/skin-advisor`} usesCamera onMessage={hear} />
    </Screen>
  );
}

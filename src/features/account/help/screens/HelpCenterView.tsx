import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { isEmpty } from '@/base/helpers/json';
import { goBackOrHome } from '@/base/navigation/home';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { useCurrentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { useQuery } from '@/server/network/useQuery';
import { ContactBlock } from '../../shared/ContactBlock';
import { FAQListCard } from '../components/FAQListCard';
import { readTopics } from '../logic/topics';

/** The topics of the help centre, and buttons to contact the service desk. */
export function HelpCenterView() {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const topicsQuery = useQuery(useCurrentLanguage(), readTopics);
  usePreloadedScreens('FAQWebView');
  return (
    <Screen
      header={<WithIconsContainer title={t('HelpCenter.title')} handleNavigation={goBackOrHome} />}
      footer={<ContactBlock />}
    >
      <Text style={styles.subtitle}>{t('HelpCenter.subtitle')}</Text>
      <QueryBody query={topicsQuery} isEmpty={isEmpty}>
        {topics =>
          topics.map(({ name, title, uri, icon }, index) => (
            <FAQListCard
              key={name}
              title={title}
              icon={icon}
              lastIndex={index === topics.length - 1}
              onPresSection={() => navigate('FAQWebView', { title, uri, screen_name: name })}
            />
          ))
        }
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    subtitle: { ...typography.content_regular, marginBottom: 8, color: text.text_body },
  });

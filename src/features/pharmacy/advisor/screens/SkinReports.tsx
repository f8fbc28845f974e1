/*
 * Lists the user's skin analyses and opens one with a press, passing the whole summary along so
 * that the next screen needs no request. Guests see a placeholder with a sign-in button instead of
 * the list. The footer starts a new analysis for both.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { useQuery } from '@/server/network/useQuery';
import { SkinAnalysisCard } from '../components/SkinAnalysisCard';
import { readSkinReports } from '../data/skinReports';

/** All skin analyses of the user, with a button to start a new one. */
export function SkinReports({ route: { params } }: ScreenProps<'SkinHealthViewList'>) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  const { navigate } = useNavigation();
  // An empty id becomes null, so a guest has one clear value here. The query's result is drawn
  // only if there is an id.
  const query = useQuery(userId || null, readSkinReports);
  // The user can leave for the advisor and come back with a new analysis, so the list is read
  // again on the return.
  useOnReturn(query.refetch);
  // Serves two cases: a guest, and a user whose list is empty. The id decides between the two
  // descriptions, and only the guest gets the sign-in button.
  const placeholder = (
    <PlaceholderView
      image={PharmacyImages.EMPTY_LIST}
      title={t('SkinAdvisor.none')}
      description={t(userId ? 'SkinAdvisor.noneYet' : 'SkinAdvisor.guest')}
    >
      {!userId && <SignInButton referrerPage="SkinHealthViewList" />}
    </PlaceholderView>
  );
  // The list scrolls by itself, so the screen doesn't. The rows have createdDate as their key,
  // which has to differ between the reports of a user.
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={t('SkinAdvisor.reports')} handleNavigation={goBackOrHome} />}
      footer={<ThemedSubmitButton title={t('SkinAdvisor.start')} onPress={() => navigate('SkinAI')} />}
    >
      {userId ? (
        <QueryBody query={query} isEmpty={reports => !reports.length} empty={placeholder}>
          {reports => (
            <FlatList
              data={reports}
              keyExtractor={({ createdDate }) => createdDate}
              contentContainerStyle={styles.list}
              renderItem={({ item: report }) => (
                <SkinAnalysisCard
                  report={report}
                  onPress={() =>
                    navigate('SkinHealthView', {
                      summaryData: report.summary,
                      createdDate: report.createdDate,
                      referrer_page: params?.screen_name,
                    })
                  }
                />
              )}
            />
          )}
        </QueryBody>
      ) : (
        placeholder
      )}
    </Screen>
  );
}

/**
 * The padding belongs to the content of the list, so the cards scroll through it up to the edges.
 */
const styles = StyleSheet.create({ list: { gap: 16, padding: 16 } });

/*
 * Builds the dashboard from the health record, the card order in the store and the view
 * configuration. `QueryBody` hands the record to a render function, which draws the sync status,
 * perhaps an invitation, and then the cards. For each card, the table `cards` supplies the texts,
 * the look, the route and the test for whether the record has an answer. The patient picker stands
 * outside `QueryBody`, so it doesn't depend on the record.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { isRoute } from '@/base/navigation/ref';
import { accountHolderId, activeProfile } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { switchPatient } from '@/features/person/data/family';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useQuery } from '@/server/network/useQuery';
import { readQuestions, createAnswerTranslator } from '../../logic/questions';
import { cards, sortCards, isBlank, showNHPBanner } from '../logic/cards';
import { useHealthRecord } from '../logic/useHealthRecord';
import { useViewConfig } from '../logic/useViewConfig';
import { CardContent, HealthProfileEmptyRender } from './CardContent';
import { CommonSyncComponent } from './CommonSyncComponent';
import { DashboardCard } from './DashboardCard';
import { NewToHealthProfileTP } from './NewToHealthProfileTP';

/** The health profile of the active patient. The user can also choose another family member here. */
export function HealthCards() {
  const t = useText();
  const { navigate } = useNavigation();
  const order = useSelector((state: RootState) => state.userReducer.healthCardOrder);
  const patient = useSelector(activeProfile);
  const accountHolderUserId = useSelector(accountHolderId);
  const record = useHealthRecord();
  // Until the questions have been read, the translator works with an empty list, so the cards
  // needn't wait for them.
  const translate = createAnswerTranslator(useQuery('questions', readQuestions).data ?? []);
  const viewConfig = useViewConfig();
  // The sync counts as running as soon as one entry of `historicalSyncStatus` is true, and
  // `finished` is the first timestamp that isn't empty. The invitation appears only while the
  // account holder's own profile is chosen, not for another family member.
  return (
    <>
      <PatientPicker label={t('HealthProfile.whose')} patient={patient} onChoose={switchPatient} />
      <QueryBody query={record}>
        {profile => (
          <SensitiveView style={styles.cards}>
            <CommonSyncComponent
              isRunning={Object.values(profile.historicalSyncStatus ?? {}).includes(true)}
              finished={Object.values(profile.historicalSyncTimestamp ?? {}).find(Boolean)}
            />
            {patient?.id === accountHolderUserId && (isBlank(profile) || showNHPBanner(profile)) && (
              <NewToHealthProfileTP />
            )}
            {sortCards(order).map(kind => {
              const { key, title, description, icon, background, route, isFilled } = cards[kind];
              // Only an explicit false hides a card. A key that the configuration doesn't mention,
              // or a configuration without any values, leaves the card visible.
              if (viewConfig[key] === false) return null;
              // Decides between the answer itself and the description, which tells what the card
              // is for.
              const isKnown = isFilled(profile);
              const open = () => {
                // The click is reported before the navigation starts, while the dashboard is still
                // the current screen.
                analyticsHealthProfile({
                  eventName: GA_HEALTH_PROFILE.CARD_CLICK,
                  screenName: getLocalizedText('HealthProfile.dashboard'),
                  value: { title: t(title) },
                });
                navigate(route);
              };
              // `onPress` is passed only if `isRoute` accepts the route. Otherwise the card has no
              // arrow and can't be pressed, so `open` never runs with a route that was rejected.
              return (
                <DashboardCard
                  key={kind}
                  title={t(title)}
                  icon={icon}
                  background={background}
                  onPress={isRoute(route) ? open : undefined}
                >
                  {isKnown ? (
                    <CardContent kind={kind} record={profile} translate={translate} />
                  ) : (
                    <HealthProfileEmptyRender description={t(description)} />
                  )}
                </DashboardCard>
              );
            })}
          </SensitiveView>
        )}
      </QueryBody>
    </>
  );
}

const styles = StyleSheet.create({ cards: { gap: 12, paddingBottom: 24 } });

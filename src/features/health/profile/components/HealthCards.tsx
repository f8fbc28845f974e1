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
import { readQuestions, wordsIn } from '../../logic/questions';
import { cards, inOrder, isBlank, showNHPBanner } from '../logic/cards';
import { useHealthRecord } from '../logic/useHealthRecord';
import { useViewConfig } from '../logic/useViewConfig';
import { NewToHealthProfileTP } from './NewToHealthProfileTP';
import { CardContent, HealthProfileEmptyRender } from './CardContent';
import { DashboardCard } from './DashboardCard';
import { CommonSyncComponent } from './CommonSyncComponent';

/** The parts of the health profile of the patient in use, and the way to that of somebody else in the family. */
export function HealthCards() {
  const t = useText();
  const { navigate } = useNavigation();
  const order = useSelector((state: RootState) => state.userReducer.healthCardOrder);
  const patient = useSelector(activeProfile);
  const ownId = useSelector(accountHolderId);
  const record = useHealthRecord();
  const words = wordsIn(useQuery('questions', readQuestions).data ?? []);
  const view = useViewConfig();
  return (
    <>
      <PatientPicker label={t('HealthProfile.whose')} patient={patient} onChoose={switchPatient} />
      <QueryBody query={record}>
        {known => (
          <SensitiveView style={styles.cards}>
            <CommonSyncComponent
              isRunning={Object.values(known.historicalSyncStatus ?? {}).includes(true)}
              finished={Object.values(known.historicalSyncTimestamp ?? {}).find(Boolean)}
            />
            {patient?.id === ownId && (isBlank(known) || showNHPBanner(known)) && <NewToHealthProfileTP />}
            {inOrder(order).map(kind => {
              const { key, title, description, icon, ground, route, isFilled } = cards[kind];
              if (view[key] === false) return null;
              const isKnown = isFilled(known);
              const open = () => {
                analyticsHealthProfile({
                  eventName: GA_HEALTH_PROFILE.CARD_CLICK,
                  screenName: getLocalizedText('HealthProfile.dashboard'),
                  value: { title: t(title) },
                });
                navigate(route);
              };
              return (
                <DashboardCard
                  key={kind}
                  title={t(title)}
                  icon={icon}
                  ground={ground}
                  onPress={isRoute(route) ? open : undefined}
                >
                  {isKnown ? (
                    <CardContent kind={kind} record={known} words={words} />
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

import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import { goBackOrHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { actFor } from '@/features/person/data/family';
import { ForWhom } from '@/features/person/shared/ForWhom';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useRead } from '@/server/network/useRead';
import { readQuestions, wordsIn } from '../../logic/questions';
import { BeginBanner } from '../components/BeginBanner';
import { CardContent, EmptyCardContent } from '../components/CardContent';
import { CustomizeHint } from '../components/CustomizeHint';
import { DashboardCard } from '../components/DashboardCard';
import { SyncNotice } from '../components/SyncNotice';
import { cards, isBlank, showNHPBanner, type CardKind } from '../logic/cards';
import { useHealthRecord } from '../logic/useHealthRecord';
import { useViewConfig } from '../logic/useViewConfig';

/** The health profile of a patient: the latest of everything. */
export function HealthProfileDashboard() {
  const t = useText();
  const { navigate } = useNavigation();
  const { userProfileList, selectedUser, primaryUserId } = useSelector(
    (state: RootState) => state.userReducer.loggedInUser,
  );
  const patient = getSelectedProfileItem(userProfileList, selectedUser.userId)?.resource;
  const record = useHealthRecord();
  const words = wordsIn(useRead('questions', readQuestions).data ?? []);
  const view = useViewConfig();
  const [shown] = useState(() => Object.keys(cards) as CardKind[]);
  const customize = () => navigate('HealthProfileCustomize');

  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('HealthProfileOnboarding.title')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={ProfileImages.GEAR_ICON}
          rightImage1Label={t('HealthProfile.customize')}
          rightImage1OnClick={customize}
        />
      }
    >
      <ForWhom label={t('HealthProfile.whose')} patient={patient} onChoose={actFor} />
      <ReadBody read={record}>
        {known => (
          <SensitiveView style={styles.cards}>
            <SyncNotice
              isRunning={Object.values(known.historicalSyncStatus ?? {}).includes(true)}
              finished={Object.values(known.historicalSyncTimestamp ?? {}).find(Boolean)}
            />
            {patient?.id === primaryUserId && (isBlank(known) || showNHPBanner(known)) && <BeginBanner />}
            {shown.map(kind => {
              const { key, title, description, icon, ground, route, isFilled } = cards[kind];
              if (view[key] === false) return null;
              const isKnown = isFilled(known);
              const open = () => {
                analyticsHealthProfile(GA_HEALTH_PROFILE.CARD_CLICK, {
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
                    <EmptyCardContent description={t(description)} />
                  )}
                </DashboardCard>
              );
            })}
          </SensitiveView>
        )}
      </ReadBody>
      <View style={styles.end} />
      <CustomizeHint onCustomize={customize} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  cards: { gap: 12 },
  end: { height: 24 },
});

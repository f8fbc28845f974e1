import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsDownloadLabReport,
  analyticsGuestLabBackNavigation,
  analyticsHomepageLinkClick,
} from '@/base/analytics/events/labReports';
import { DATE_FORMATTER } from '@/base/constants/app';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { configValue } from '@/base/helpers/appConfig';
import { formatDate } from '@/base/helpers/datesLibrary';
import { openDielpad } from '@/base/helpers/linksOpen';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { TextLink } from '@/components/buttons/TextLink';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import type { GuestReport } from '../../data/records';
import { reportTitle } from '../logic/reportTitle';
import { useLinkedReport } from '../logic/useLinkedReport';
import { nothingFoundIcon } from './recordPictures';
import { ReportDocuments } from './ReportDocuments';
import { ReportFacts } from './ReportFacts';
import { ReportHeader } from './ReportHeader';

const { LAB } = AutomationIds;
const { setPreLoginCache } = userPreferencesCreators;

const ids = {
  image: LAB.NO_SYNC_IMAGE,
  title: LAB.SYNC_FAIL,
  description: LAB.SYNC_FAIL_DESC,
  button: LAB.SYNC_NOW_CTA_TEXT,
};
const idsFromTitle = (title: string) => {
  const id = removeSpace(title);
  return { image: `${id} image`, title: id, description: `${id} description` };
};

/** A lab report from a link. Guests can open it, too. */
export function LinkedReport({ linkKey, data }: { linkKey: string; data?: string }) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const navigation = useNavigation();
  const { view, labReport, readCount, tryAgain } = useLinkedReport(linkKey);
  const helpline = configValue(useSelector(appConfigSelector), 'doctorHelpLineNo');
  const [isSignInOffered, setIsSignInOffered] = useState(true);
  // If the user returns without having signed in, the dialog appears again.
  useOnReturn(() => setIsSignInOffered(true));
  const goBack = () => {
    analyticsGuestLabBackNavigation();
    goBackOrHome();
  };

  const panels = {
    loading: () => <LoadingBody />,
    signIn: () => null,
    asking: () => (
      <PlaceholderView
        image={HealthProfileIcons.SYNC_BLUE}
        customPlaceholderStyle={styles.sign}
        title={t('Lab.syncInProgress')}
        description={t('Lab.syncInProgressDesc')}
        ids={idsFromTitle(t('Lab.syncInProgress'))}
      >
        <ActivityIndicator color={tokens.text.action} {...renderAutomationIDs(LAB.SYNC_NOW_CTA_GIF)} />
      </PlaceholderView>
    ),
    failed: () => (
      <PlaceholderView
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={t('Lab.syncFail')}
        description={t('Lab.syncFailDesc')}
        enableButton
        buttonTitle={t('Lab.syncNow')}
        onPressButton={tryAgain}
        ids={ids}
      />
    ),
    none: () => (
      <PlaceholderView
        image={nothingFoundIcon}
        title={t('Lab.noReportsAvailable')}
        ids={{ title: LAB.NO_REPORTS_AVAILABLE }}
      >
        {!!helpline && (
          <Text
            style={[tokens.typography.subhead_regular, styles.text, { color: tokens.text.text_body }]}
            {...renderAutomationIDs(LAB.NO_REPORTS_DESC)}
          >
            {`${t('Lab.noReportsAvailableDescPre')} `}
            <TextLink
              onPress={() => void openDielpad(helpline)}
              style={{ color: tokens.text.action }}
              {...renderAutomationIDs(removeSpace(t('Lab.callSupport')))}
            >
              {t('Lab.callSupport')}
            </TextLink>
            {t('Lab.noReportsAvailableDescPost')}
          </Text>
        )}
      </PlaceholderView>
    ),
    shown: () =>
      labReport && (
        <>
          <ReportFacts
            lines={[
              ...(labReport.labOrderDate
                ? [formatDate(labReport.labOrderDate, DATE_FORMATTER.ddmmmmyyyy)]
                : []),
              t('Lab.labReports'),
            ]}
            patient={labReport.existingUser ? patientOf(labReport) : undefined}
          />
          <ReportDocuments readCount={readCount} urls={[labReport.labUrl!]} title={labReport.reportName} />
        </>
      ),
  };

  return (
    <Screen
      style={styles.content}
      header={
        <ReportHeader
          title={reportTitle(t, data)}
          url={view === 'shown' ? labReport?.labUrl : undefined}
          onDownload={() => analyticsDownloadLabReport(labReport?.reportName)}
          onBack={goBack}
        />
      }
      footer={
        ['shown', 'asking', 'none'].includes(view) && (
          <ThemedSubmitButton
            title={t('Lab.discoverPellio')}
            onPress={() => {
              analyticsHomepageLinkClick();
              goBackOrHome();
            }}
          />
        )
      }
    >
      {panels[view]()}
      <ConfirmationModal
        isvisible={view === 'signIn' && isSignInOffered}
        title={t('Lab.signInTitle')}
        description={t('Lab.signInText')}
        leftBtTitle={t('Lab.notNow')}
        onLeftButtonClcik={() => {
          store.dispatch(setPreLoginCache({}));
          goBack();
        }}
        rightBtTitle={t('guestPlaceholder.loginRegister')}
        customRightBtTitleStyle={{ color: tokens.text.action }}
        onRighButtonClick={() => {
          setIsSignInOffered(false);
          // Only the key is stored, because the report is read again after the sign-in.
          store.dispatch(setPreLoginCache({ page: PRE_LOGIN_SCREEN.REPORTS_VIEW, key: linkKey, data }));
          void signInWithBiometrics({ navigation, referrerPage: 'lab report' });
        }}
      />
    </Screen>
  );
}

const patientOf = ({ fullName, userInitials, profileUrl }: GuestReport) => ({
  resourceType: 'Patient' as const,
  name: [{ text: fullName }],
  photo: profileUrl ? [{ url: profileUrl }] : [],
  extension: userInitials ? [{ url: 'nameInitials', valueString: userInitials }] : [],
});

const styles = StyleSheet.create({
  content: { padding: 0 },
  sign: { width: 64, height: 64 },
  text: { textAlign: 'center' },
});

import { useNavigation, type NavigationAction } from '@react-navigation/native';
import { Fragment, useEffect, useRef, useState } from 'react';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import {
  analyticsRequestConsulations,
  analyticsRxHelp,
  analyticsRxNumber,
  analyticsRxStep1,
} from '@/base/analytics/events/prescriptionUpload';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ForPatient } from '../components/ForPatient';
import { RequestConsultation } from '../components/RequestConsultation';
import { RxSection } from '../components/RxSection';
import {
  changeDraft,
  draftOf,
  dropDraft,
  hasContent,
  hasPrescription,
  numberOf,
  useDraft,
} from '../logic/draft';
import { rxJourney } from '../logic/rxJourney';
import type { UnsentPage } from '../logic/usePages';
import { usePatient } from '../logic/usePatient';

/** Puts together the pages of a prescription. Each is sent at once, so nothing is lost on the way. */
export function UploadRx({ route: { params } }: ScreenProps<'UploadRx'>) {
  const { isFromUploadHomecare = false, referrerPage } = params ?? {};
  const kind = isFromUploadHomecare ? 'homecare' : 'pharmacy';
  const journey = rxJourney[kind];
  const t = useText();
  const { dispatch, navigate, setParams } = useNavigation();
  const draft = useDraft(kind);
  const { patient } = usePatient(kind);
  useEffect(() => {
    if (isFromUploadHomecare)
      setParams({ dynamic_props: { screen_name: HOMECARE_PAGE.UPLOAD_RX_SCREEN } } as never);
    else analyticsRxStep1(referrerPage);
  }, []);

  /** Pages that were chosen, but aren't uploaded yet. */
  const [unsent, setUnsent] = useRestorableState<readonly UnsentPage[]>('unsent pages', []);
  const latest = useRef(unsent);
  useEffect(() => void (latest.current = unsent), [unsent]);
  useEffect(
    () => () => {
      // Otherwise the next prescription would begin with the patient of one that nobody has begun.
      if (!hasContent(draftOf(kind)) && !latest.current.length) dropDraft(kind);
    },
    [kind],
  );
  const [isGoingOn, setIsGoingOn] = useState(false);
  const [leaving, setLeaving] = useState<NavigationAction>();
  const isBegun = hasContent(draft) || unsent.length > 0;
  const [openedWith] = useState(draft.touchedAt);
  // If the phone ends the application, for room for its camera, this page opens again. Not for a look at an old draft.
  useUnsavedChanges(unsent.length > 0 || draft.touchedAt !== openedWith);
  useConfirmBeforeLeaving(isBegun, action => {
    // Reads the latest draft, since it may just have been sent. A link doesn't ask: the draft is still there
    // afterwards.
    const isDue = hasContent(draftOf(kind)) || unsent.length > 0;
    if (isDue && action.type !== 'NAVIGATE') setLeaving(action);
    else dispatch(action);
  });
  function discard() {
    dropDraft(kind);
    setUnsent([]);
    setLeaving(undefined);
    dispatch(leaving!);
  }

  function goOn() {
    setIsGoingOn(false);
    if (numberOf(draft)) analyticsRxNumber();
    navigate('PrescriptionErx', { isFromUploadHomecare, referrerPage: RX_PAGE.screen_name });
  }
  function openHelp() {
    if (kind === 'pharmacy') analyticsRxHelp(referrerPage);
    navigate('PrescriptionInstructionHelp');
  }
  function consult() {
    analyticsRequestConsulations(isFromUploadHomecare, referrerPage);
    navigate('InformationView', { referrerPage: RX_PAGE.screen_name, profileId: patient?.id });
  }

  return (
    <Screen
      line={journey.line}
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          headerTitle={t(journey.title)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
      footer={
        <ThemedSubmitButton
          title={t('uploadRX.btnContinue')}
          disabled={!hasPrescription(draft)}
          onPress={() => (unsent.length ? setIsGoingOn(true) : goOn())}
        />
      }
    >
      <ForPatient kind={kind} />
      {journey.sections.map((_, section) => (
        <Fragment key={section}>
          <RxSection
            kind={kind}
            section={section}
            patientId={patient?.id}
            referrerPage={referrerPage}
            unsent={unsent}
            setUnsent={setUnsent}
          />
          {section === 0 && journey.takesNumber && !draft.pages.some(page => page.section === 0) && (
            <SensitiveView>
              <TitleTextBox
                title={t('uploadRX.number')}
                placeholderText={t('uploadRX.numberHint')}
                textValue={draft.eRxNumber ?? ''}
                onChangeText={typed =>
                  changeDraft(kind, () => ({ eRxNumber: convertArabicToEnglishNumbers(typed) }))
                }
              />
            </SensitiveView>
          )}
        </Fragment>
      ))}
      {journey.takesComments && (
        <SensitiveView>
          <TitleTextBox
            title={t('uploadRX.additionalComments')}
            placeholderText={t('EpharmacyFeedback.typehere')}
            textValue={draft.comments}
            onChangeText={comments => changeDraft(kind, () => ({ comments }))}
            additionalParamsForTextInput={{ multiline: true, submitBehavior: 'newline' }}
          />
        </SensitiveView>
      )}
      <ThemedTransparentButton
        title={t('uploadRX.instructions')}
        textAutomationID={renderAutomationIDs(PharmacyAutomationIds.PRESCRIPTION_UPLOAD.HELP)}
        onPress={openHelp}
      />
      <RequestConsultation onPress={consult} />
      <ConfirmationModal
        isvisible={!!leaving}
        title={t('uploadRX.discardDocuments')}
        description={t('uploadRX.discardDocumentsSubTxt')}
        leftBtTitle={t('uploadRX.discardDocumentsCancel')}
        onLeftButtonClcik={() => setLeaving(undefined)}
        rightBtTitle={t('uploadRX.discard')}
        onRighButtonClick={discard}
      />
      <ConfirmationModal
        isvisible={isGoingOn}
        title={t('uploadRX.unsentTitle')}
        description={t('uploadRX.unsentText', { count: unsent.length })}
        leftBtTitle={t('uploadRX.discardDocumentsCancel')}
        onLeftButtonClcik={() => setIsGoingOn(false)}
        rightBtTitle={t('uploadRX.goOnWithout')}
        onRighButtonClick={goOn}
      />
    </Screen>
  );
}

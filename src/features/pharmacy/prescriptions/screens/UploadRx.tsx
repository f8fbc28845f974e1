/*
 * Collects what a prescription consists of: pages per section, a number and comments where the
 * settings accept them, and the patient. Uploaded content lives in the shared draft of this kind,
 * while pages that still have to be uploaded live in the state of this screen, and both count as
 * content when the user leaves. Leaving by going back asks first, whereas a navigation to another
 * page keeps the draft. The button continues to the order page, with a warning if some pages would
 * stay behind.
 */
import { useNavigation, type NavigationAction } from '@react-navigation/native';
import { Fragment, useEffect, useRef, useState } from 'react';
import {
  analyticsRequestConsulations,
  analyticsRxHelp,
  analyticsRxNumberEntered,
  analyticsRxStep1,
} from '@/base/analytics/events/prescriptionUpload';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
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
import { PrescriptionPatientPicker } from '../components/PrescriptionPatientPicker';
import { RequestConsultation } from '../components/RequestConsultation';
import { RxSection } from '../components/RxSection';
import {
  changeDraft,
  getDraft,
  clearDraft,
  hasContent,
  hasPrescription,
  getRxNumber,
  useDraft,
} from '../logic/draft';
import { rxSettings } from '../logic/rxSettings';
import type { UnsentPage } from '../logic/usePages';
import { usePatient } from '../logic/usePatient';

/** Collects the pages of a prescription. Each page is uploaded immediately, so that none is lost. */
export function UploadRx({ route: { params } }: ScreenProps<'UploadRx'>) {
  // The route may have no parameters at all. The page then belongs to the pharmacy and has no
  // referrer.
  const { isFromUploadHomecare = false, referrerPage } = params ?? {};
  const kind = isFromUploadHomecare ? 'homecare' : 'pharmacy';
  const settings = rxSettings[kind];
  const t = useText();
  const { dispatch, navigate, setParams } = useNavigation();
  const draft = useDraft(kind);
  const { patient } = usePatient(kind);
  // Reports the visit once. Care at home passes its screen name through the route's parameters,
  // while the pharmacy records an event with the referrer.
  useEffect(() => {
    if (isFromUploadHomecare)
      setParams({ dynamic_props: { screen_name: HOMECARE_PAGE.UPLOAD_RX_SCREEN } } as never);
    else analyticsRxStep1(referrerPage);
  }, []);

  /** Selected pages that aren't uploaded yet. */
  const [unsent, setUnsent] = useRestorableState<readonly UnsentPage[]>('unsent pages', []);
  // Gives the clean-up below access to the current list. That effect runs again only when `kind`
  // changes, so its own `unsent` would remain the one of the first render.
  const latestUnsent = useRef(unsent);
  // `void` makes the effect return `undefined`; React would otherwise receive the assigned array
  // where it expects a clean-up function.
  useEffect(() => void (latestUnsent.current = unsent), [unsent]);
  // Runs when the screen is removed. The draft is cleared only if it has no content and no page is
  // waiting for its upload. With one failed page and an otherwise empty draft, for example, the
  // length is 1 and the draft stays.
  useEffect(
    () => () => {
      // Without this, the next prescription would start with the patient that was selected for this empty one.
      if (!hasContent(getDraft(kind)) && !latestUnsent.current.length) clearDraft(kind);
    },
    [kind],
  );
  const [isUnsentWarningOpen, setIsUnsentWarningOpen] = useState(false);
  // The navigation that waits for the user's answer. While it is set, the question about
  // discarding is open; staying clears it, and discarding dispatches it.
  const [blockedAction, setBlockedAction] = useState<NavigationAction>();
  // With no uploaded page but one that failed, the draft alone would look empty, although leaving
  // would lose the user's selection. Therefore both places count.
  const hasAnyContent = hasContent(draft) || unsent.length > 0;
  // Keeps the time of the first render, since the state has no setter. Any later change of the
  // draft gives `touchedAt` another value, which marks the visit as having unsaved changes.
  const [initialChangeTime] = useState(draft.touchedAt);
  // The phone may end the app while the camera is open. Then this page opens again, unless the user only looked at an
  // old draft.
  useUnsavedChanges(unsent.length > 0 || draft.touchedAt !== initialChangeTime);
  useConfirmBeforeLeaving(hasAnyContent, action => {
    // Reads the latest draft, since it may just have been sent. Links open without a question, because the draft is
    // kept.
    const shouldAsk = hasContent(getDraft(kind)) || unsent.length > 0;
    // Going back isn't a 'NAVIGATE' action, so it opens the question. An action that passes is
    // dispatched here, because it was held up to reach this callback.
    if (shouldAsk && action.type !== 'NAVIGATE') setBlockedAction(action);
    else dispatch(action);
  });
  // Clears the shared draft and the waiting pages before leaving. `blockedAction` is still set in
  // the last line, although its state was just reset: the constant belongs to the current render,
  // and a state update only shows in the next one.
  function discard() {
    clearDraft(kind);
    setUnsent([]);
    setBlockedAction(undefined);
    dispatch(blockedAction!);
  }

  // Called directly if no page is waiting, or from the warning if the user goes on without them.
  // It closes the warning first, since this screen stays mounted below the order page and would
  // otherwise show it again on return.
  function openOrderPage() {
    setIsUnsentWarningOpen(false);
    if (getRxNumber(draft)) analyticsRxNumberEntered();
    // The referrer of the next page is this page, not the one that led here.
    navigate('PrescriptionErx', { isFromUploadHomecare, referrerPage: RX_PAGE.screen_name });
  }
  function openHelp() {
    if (kind === 'pharmacy') analyticsRxHelp(referrerPage);
    navigate('PrescriptionInstructionHelp');
  }
  // The consultation gets the patient selected here. Without a patient, `profileId` is
  // `undefined`.
  function requestConsultation() {
    analyticsRequestConsulations(isFromUploadHomecare, referrerPage);
    navigate('InformationView', { referrerPage: RX_PAGE.screen_name, profileId: patient?.id });
  }

  return (
    <Screen
      businessLine={settings.businessLine}
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          headerTitle={t(settings.title)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
      footer={
        <ThemedSubmitButton
          title={t('uploadRX.btnContinue')}
          disabled={!hasPrescription(draft)}
          onPress={() => (unsent.length ? setIsUnsentWarningOpen(true) : openOrderPage())}
        />
      }
    >
      <PrescriptionPatientPicker kind={kind} />
      {settings.sections.map((_, section) => (
        <Fragment key={section}>
          <RxSection
            kind={kind}
            section={section}
            patientId={patient?.id}
            referrerPage={referrerPage}
            unsent={unsent}
            setUnsent={setUnsent}
          />
          {section === 0 && settings.acceptsNumber && !draft.pages.some(page => page.section === 0) && (
            <SensitiveView>
              <TitleTextBox
                title={t('uploadRX.number')}
                placeholderText={t('uploadRX.numberHint')}
                textValue={draft.eRxNumber ?? ''}
                onChangeText={number =>
                  changeDraft(kind, () => ({ eRxNumber: convertArabicToEnglishNumbers(number) }))
                }
              />
            </SensitiveView>
          )}
        </Fragment>
      ))}
      {settings.acceptsComments && (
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
      <RequestConsultation onPress={requestConsultation} />
      <ConfirmationModal
        isvisible={!!blockedAction}
        title={t('uploadRX.discardDocuments')}
        description={t('uploadRX.discardDocumentsSubTxt')}
        leftBtTitle={t('uploadRX.discardDocumentsCancel')}
        onLeftButtonClcik={() => setBlockedAction(undefined)}
        rightBtTitle={t('uploadRX.discard')}
        onRighButtonClick={discard}
      />
      <ConfirmationModal
        isvisible={isUnsentWarningOpen}
        title={t('uploadRX.unsentTitle')}
        description={t('uploadRX.unsentText', { count: unsent.length })}
        leftBtTitle={t('uploadRX.discardDocumentsCancel')}
        onLeftButtonClcik={() => setIsUnsentWarningOpen(false)}
        rightBtTitle={t('uploadRX.goOnWithout')}
        onRighButtonClick={openOrderPage}
      />
    </Screen>
  );
}

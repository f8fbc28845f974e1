/*
 * Shows the insurance cards of one patient and starts what can be done with them: adding,
 * removing, updating and making one the default. The id chosen in the picker leads to a patient in
 * the store, and that patient's id decides which cards useInsuranceCards reads and changes. Its
 * query fills the CardPage, and its change function carries out the actions. Making a card the
 * default runs at once, while a removal or an update waits in pendingAction until the user
 * confirms it in a dialog.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsAddNewInsuramce } from '@/base/analytics/events/insurance';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { accountHolderId, familyMemberById, activePatientId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { ContactBlock } from '@/features/account/shared/ContactBlock';
import type { Coverage } from '@/features/payment/data/insurance';
import { refreshProfiles } from '@/features/person/data/profileList';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { CardPage } from '../components/CardPage';
import { InsuranceCardWithActions } from '../components/InsuranceCardWithActions';
import { UpdateInsurancePopup } from '../components/UpdateInsurancePopup';
import { useInsuranceCards } from '../logic/useInsuranceCards';

const { INSURANCE_ADD_NEW, INSURANCE_HELP } = ZekoAutomationIds.ZEKO_MYINSURANCE;

/** The insurance cards of one family member at a time. */
export function MyInsurance({ route: { params } }: ScreenProps<'MyInsurance'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const { text, typography } = useTokenizedTheme();
  const holderId = useSelector(accountHolderId);
  const activeId = useSelector(activePatientId);
  // Undefined until somebody is chosen in the picker. Until then the screen follows the active
  // patient, even if that one changes while it is open.
  const [selectedId, setSelectedId] = useState<string>();
  const patient = useSelector(familyMemberById(selectedId ?? activeId));
  // Falls back to the account holder's id when the store has no family member for the wanted id.
  const { query, change, isChanging } = useInsuranceCards(patient?.id ?? holderId);
  // One state serves both dialogs, so they can't be open together. It also keeps the card, because
  // the dialogs themselves don't know which one they are asking about.
  const [pendingAction, setPendingAction] = useState<{ kind: 'remove' | 'update'; card: Coverage }>();
  usePreloadedScreens('AddNewInsurance');
  // The user may have added a card meanwhile.
  useOnReturn(query.refetch);
  // The hospital can change the status of a profile at any time.
  useOnVisible(() => holderId && refreshProfiles({ showLoader: false }).catch(() => {}));

  const isAccountHolder = patient?.id === holderId;
  // The profile check and the forms take a patient wrapped as a resource, not the bare patient.
  // Without a patient this stays undefined.
  const profile = patient && { resource: patient };
  // Also 0 while the cards are loading or couldn't be loaded, so 0 doesn't prove that the patient
  // has none.
  const count = query.data?.cards.length ?? 0;
  function add() {
    // With two cards the type is UPDATE_TYPE.NEW; with a count of 0 it is left out. Analytics and
    // the form receive the same value.
    const type = count ? UPDATE_TYPE.NEW : undefined;
    analyticsAddNewInsuramce({
      screen_name: GA_EVENT_SCREEN_NAMES.INSURANCE_LISTING,
      page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
      type,
    });
    // An incomplete profile has to be completed before a card can be added, so this returns before
    // the insurance form opens. The account holder and other family members have different forms
    // for that. Without a profile the check is skipped and the insurance form opens with
    // selectedProfile undefined.
    if (profile && isProfileIncomplete(profile))
      return isAccountHolder
        ? navigate('CompleteProfile', { isFromInsurance: true })
        : navigate('AddEditFamilyMember', { userProfile: profile });
    navigate('AddNewInsurance', {
      selectedProfile: profile,
      type,
      screenName: GA_SCREEN_VIEW.ADD_INSURANCE,
      pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
    });
  }
  const close = () => setPendingAction(undefined);
  function confirm() {
    // Closing first is fine: the state setter doesn't alter the pendingAction of this render, so
    // the next line still sees the kind and the card that were confirmed.
    close();
    if (pendingAction) change(pendingAction.kind, pendingAction.card);
  }

  // While a change is running, isLocked goes to every card, not just to the one being changed.
  // Keys are positions in the list, so after a removal the later cards take over the keys of those
  // before them.
  return (
    <>
      <CardPage
        title={t('MyInsurance.InsuranceDetails')}
        openedFrom={params}
        picture={InsuranceImages.NO_INSURANCE_FOUND}
        guest={{
          title: t('MyInsurance.guestTitle'),
          description: t('MyInsurance.guestDescription'),
          page: PRE_LOGIN_SCREEN.MY_INSURANCE,
          referrerPage: GA_TABBAR_EVENT.PAGE_MY_INSURANCE,
        }}
        query={query}
        addTitle={t('AddInsurance.submit')}
        onAdd={add}
        ids={{ add: INSURANCE_ADD_NEW, help: INSURANCE_HELP }}
        intro={
          <>
            <PatientPicker
              showsStatus
              label={t('AddInsurance.whose')}
              patient={patient}
              onChoose={({ id }) => setSelectedId(id)}
            />
            {count > 0 && (
              <Text style={{ ...typography.content_semibold, color: text.text_body }}>
                {t('MyInsurance.insurances', { number: count })}
              </Text>
            )}
          </>
        }
        getKey={(_, index) => String(index)}
        renderCard={card => (
          <InsuranceCardWithActions
            card={card}
            isLocked={isChanging}
            onMakeDefault={() => change('makeDefault', card)}
            onRemove={() => setPendingAction({ kind: 'remove', card })}
            onUpdate={() => setPendingAction({ kind: 'update', card })}
          />
        )}
      >
        <ContactBlock />
      </CardPage>
      <ConfirmationModal
        isvisible={pendingAction?.kind === 'remove'}
        title={t('MyInsurance.removeQuestion')}
        description={t('MyInsurance.removeDetail')}
        leftBtTitle={t('MyCards.keep')}
        onLeftButtonClcik={close}
        rightBtTitle={t('MyCards.remove')}
        onRighButtonClick={confirm}
      />
      <UpdateInsurancePopup
        isvisible={pendingAction?.kind === 'update'}
        onPressSubmit={confirm}
        onPressSkip={close}
        onClose={close}
      />
    </>
  );
}

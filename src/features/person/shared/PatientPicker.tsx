import type { Patient } from 'fhir/r4';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SwitchProfile } from '@/components/sheets/SwitchProfile';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { UnderReview } from '../family/components/UnderReview';
import type { AddMemberContext } from '../logic/addMemberContext';
import { AddMember } from './AddMember';
import { displayedStatus } from './profileStatus';
import { useAddedMember } from './useAddedMember';
import { useAddMember } from './useAddMember';

interface Props {
  /** The role of the patient on this page, such as "Patient". */
  label: string;
  patient?: Patient;
  onChoose: (patient: Patient) => void;
  /** The members who can be chosen; by default the whole account. */
  eligible?: readonly { resource: Patient }[];
  /** Buttons below the list, for members who can't be chosen here. */
  otherActions?: readonly { title: string; onPress: () => void }[];
  /** Called when the user wants to choose another patient, even if there is nobody else. */
  onOpen?: () => void;
  /** The texts for when nobody else can be chosen. */
  emptyTexts?: { title: string; description: string };
  /** Passed on if the user adds a member here. */
  addMemberContext?: AddMemberContext;
  /** Hides the button that changes the patient. */
  isFixed?: boolean;
  /** Shows the status of the profile beside the name. */
  showsStatus?: boolean;
  /** The pharmacy needs a complete profile, so the list marks the members whose profile is incomplete. */
  isFromPharmacy?: boolean;
  /** Renders another card instead of the usual one. `choose` opens the list. */
  renderCard?: (choose: () => void) => ReactNode;
  /** For pages whose automation ids differ from the usual ones: of the list, and of the sheet that adds a member. */
  automationIds?: { list: string; addMember: { sheet: string; button: string } };
}

/** Shows for whom something is viewed, booked or ordered, and lets the user choose another member of the family. */
export function PatientPicker({
  label,
  patient,
  onChoose,
  eligible,
  emptyTexts,
  addMemberContext,
  ...rest
}: Props) {
  const t = useText();
  const { border } = useTokenizedTheme();
  const [isOpen, setIsOpen] = useState(false);
  const { userProfileList: allProfiles } = useSelector(signedInAccount);
  const profiles = eligible ?? allProfiles;
  // While a profile is under review, no member can be added.
  const isInReview =
    getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.UNDER_REVIEW;
  const hasChoice = profiles.some(({ resource }) => resource.id !== patient?.id);
  const addMember = useAddMember({ ...addMemberContext, fromSwitchProfile: true });
  const close = () => setIsOpen(false);
  function add() {
    close();
    void addMember.mutateAsync();
  }

  function open() {
    rest.onOpen?.();
    setIsOpen(true);
  }

  // The titles may contain names of family members.
  const otherButtons = rest.otherActions?.map(({ title, onPress }, index) => (
    <SensitiveView key={index}>
      <ThemedTransparentButton
        title={title}
        buttonStyle={styles.otherButton}
        onPress={() => {
          close();
          onPress();
        }}
      />
    </SensitiveView>
  ));

  useAddedMember(onChoose);

  return (
    <>
      {rest.renderCard?.(open) ?? (
        <View style={[styles.card, { borderColor: border.border_default }]}>
          <RenderProfileDetails
            label={label}
            selectedProfile={{ resource: patient }}
            onPress={rest.isFixed ? undefined : open}
            disabled={addMember.isPending}
          >
            {rest.showsStatus && <ProfileStatusTag status={displayedStatus(patient)} />}
          </RenderProfileDetails>
        </View>
      )}
      <SwitchProfile
        visible={isOpen && hasChoice}
        profileData={profiles}
        userId={patient?.id}
        isFromPharmacy={rest.isFromPharmacy}
        isShowEligibleProfileLabel={!!eligible}
        automation={rest.automationIds?.list}
        onClose={close}
        onPressAdd={add}
        onSelectProfile={selectedPatient => {
          close();
          onChoose(selectedPatient);
        }}
      >
        {otherButtons}
      </SwitchProfile>
      <AddMember
        visible={isOpen && !hasChoice && !isInReview}
        noMemberMessageText={emptyTexts?.title ?? t('FamilyMembers.TxtNoMemberTitle')}
        noMemberMessageDescText={emptyTexts?.description ?? t('FamilyMembers.TxtNoMemberDescription')}
        buttonText={t('FamilyMembers.AddNewMember')}
        automationIds={rest.automationIds?.addMember}
        onClose={close}
        onPressAdd={add}
      >
        {otherButtons}
      </AddMember>
      <BottomModal
        visible={isOpen && !hasChoice && isInReview}
        name={t('FamilyMembers.UnderReviewTitle')}
        onClose={close}
        customPadding={styles.review}
      >
        <UnderReview />
      </BottomModal>
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 12, borderWidth: 1, borderRadius: 16 },
  review: sheetContent,
  otherButton: { minHeight: 48 },
});

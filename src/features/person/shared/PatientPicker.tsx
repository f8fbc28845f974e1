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
import type { AddedFrom } from '../logic/addedFrom';
import { UnderReview } from '../family/components/UnderReview';
import { AddMember } from './AddMember';
import { displayedStatus } from './profileStatus';
import { useAddMember } from './useAddMember';
import { useNewcomer } from './useNewcomer';

interface Props {
  /** Says who the person is here, such as "Patient". */
  label: string;
  patient?: Patient;
  onChoose: (patient: Patient) => void;
  /** The people who can be chosen; without it, everybody in the account. */
  eligible?: readonly { resource: Patient }[];
  /** Ways for those who can't be chosen. */
  forOthers?: readonly { title: string; onPress: () => void }[];
  /** Somebody wants to change the person, whatever they find then. */
  onOpen?: () => void;
  /** The text for when nobody else can be chosen. */
  nobodyElse?: { title: string; description: string };
  /** Passed on when a member is added here. */
  addedFrom?: AddedFrom;
  /** Hides the button that changes the person. */
  isFixed?: boolean;
  /** Shows the status of the profile beside the name. */
  showsStatus?: boolean;
  /** The pharmacy needs a complete profile, which the choice says of those who have none. */
  isFromPharmacy?: boolean;
  /** Draws another card in place of the usual one. `choose` opens the choice. */
  card?: (choose: () => void) => ReactNode;
  /** For test tools that know the sheets by names of their own: to choose somebody, and to add somebody. */
  ids?: { choice: string; adding: { sheet: string; button: string } };
}

/** Shows for whom something is viewed, booked or ordered, and lets the user choose another member of the family. */
export function PatientPicker({
  label,
  patient,
  onChoose,
  eligible,
  nobodyElse,
  addedFrom,
  ...given
}: Props) {
  const t = useText();
  const { border } = useTokenizedTheme();
  const [isOpen, setIsOpen] = useState(false);
  const { userProfileList: everybody } = useSelector(signedInAccount);
  const profiles = eligible ?? everybody;
  // While a profile is under review, no member can be added.
  const isInReview =
    getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.UNDER_REVIEW;
  const hasChoice = profiles.some(({ resource }) => resource.id !== patient?.id);
  const adding = useAddMember({ ...addedFrom, fromSwitchProfile: true });
  const close = () => setIsOpen(false);
  function add() {
    close();
    void adding.mutate();
  }

  function open() {
    given.onOpen?.();
    setIsOpen(true);
  }

  // Their titles may name members of the family.
  const waysForOthers = given.forOthers?.map(({ title, onPress }, index) => (
    <SensitiveView key={index}>
      <ThemedTransparentButton
        title={title}
        buttonStyle={styles.forOthers}
        onPress={() => {
          close();
          onPress();
        }}
      />
    </SensitiveView>
  ));

  useNewcomer(onChoose);

  return (
    <>
      {given.card?.(open) ?? (
        <View style={[styles.card, { borderColor: border.border_default }]}>
          <RenderProfileDetails
            label={label}
            selectedProfile={{ resource: patient }}
            onPress={given.isFixed ? undefined : open}
            disabled={adding.isPending}
          >
            {given.showsStatus && <ProfileStatusTag status={displayedStatus(patient)} />}
          </RenderProfileDetails>
        </View>
      )}
      <SwitchProfile
        visible={isOpen && hasChoice}
        profileData={profiles}
        userId={patient?.id}
        isFromPharmacy={given.isFromPharmacy}
        isShowEligibleProfileLabel={!!eligible}
        automation={given.ids?.choice}
        onClose={close}
        onPressAdd={add}
        onSelectProfile={chosen => {
          close();
          onChoose(chosen);
        }}
      >
        {waysForOthers}
      </SwitchProfile>
      <AddMember
        visible={isOpen && !hasChoice && !isInReview}
        noMemberMessageText={nobodyElse?.title ?? t('FamilyMembers.TxtNoMemberTitle')}
        noMemberMessageDescText={nobodyElse?.description ?? t('FamilyMembers.TxtNoMemberDescription')}
        buttonText={t('FamilyMembers.AddNewMember')}
        ids={given.ids?.adding}
        onClose={close}
        onPressAdd={add}
      >
        {waysForOthers}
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
  forOthers: { minHeight: 48 },
});

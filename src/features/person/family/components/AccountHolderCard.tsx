/*
 * Shows the account holder in the shared `ProfileHeader`, with parts that depend on the market and
 * on whether the profile is complete. The market comes from the store, the rest from the FHIR
 * patient passed in. In Saudi Arabia a complete profile shows the line with the birth date but no
 * status, and an incomplete one the status but no line. Elsewhere the status always shows.
 */
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDate } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProfileHeaderLine, ProfileHeader } from '@/features/person/profile/components/ProfileHeader';
import { displayedStatus } from '@/features/person/shared/profileStatus';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

const automationIds = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;

/**
 * The account holder, above the family. In Saudi Arabia there is no picture, and the status only shows until the
 * profile is complete.
 */
export function AccountHolderCard({ holder }: { holder: Patient }) {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  // Only the boolean `true` counts, so a profile without this extension is treated as incomplete.
  const isComplete = getExtension(holder.extension, 'completeProfile') === true;
  // Without a birth date this isn't a text to show, and `filter(Boolean)` below drops it along
  // with its separator.
  const birthDate = holder.birthDate && formatDate(holder.birthDate, DATE_FORMATTER.ddmmmmyyyy);
  return (
    <SensitiveView {...renderAutomationIDs(automationIds.TOP_CONTAINER)}>
      <ProfileHeader
        patient={holder}
        status={displayedStatus(holder)}
        automationIds={{
          picture: automationIds.PROFILE_IMAGE,
          name: automationIds.NAME,
          status: automationIds.IC_VERIFICATION,
          statusText: automationIds.VERIFICATION_TEXT,
        }}
        hasPicture={!isSaudi}
        hasStatus={!isSaudi || !isComplete}
      >
        {isComplete && (
          <ProfileHeaderLine id={automationIds.BIRTH_DATE}>
            {[t('FamilyMembers.PrimaryAccount'), birthDate].filter(Boolean).join(' · ')}
          </ProfileHeaderLine>
        )}
      </ProfileHeader>
    </SensitiveView>
  );
}

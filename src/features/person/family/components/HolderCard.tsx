/*
 * Presents the account holder through `ProfileHead`, choosing its parts by market and by the
 * completeness of the profile. It keeps no state: the market is read from the store, and
 * everything else is derived from `holder` on each render. The line with the birth date needs a
 * complete profile in every market.
 */
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDate } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { displayedStatus } from '@/features/person/shared/profileStatus';
import { HeadLine, ProfileHead } from '@/features/person/profile/components/ProfileHead';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { renderAutomationIDs } from '@/components/automation/ids';
import { CommonAutomationIds } from '@/components/automation/commonIds';

const ids = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;

/**
 * The account holder, above the family. In Saudi Arabia there is no picture, and the status only shows until the
 * profile is complete.
 */
export function HolderCard({ holder }: { holder: Patient }) {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  // Compared strictly, so a missing extension or a value of another type means incomplete.
  const isComplete = getExtension(holder.extension, 'completeProfile') === true;
  // Stays empty without a birth date. The line then consists of the primary account's label alone,
  // with no dot after it.
  const born = holder.birthDate && formatDate(holder.birthDate, DATE_FORMATTER.ddmmmmyyyy);
  // `hasStatus` is false in just one case: a Saudi market with a complete profile. An incomplete
  // profile there still shows its status, without a picture.
  return (
    <SensitiveView {...renderAutomationIDs(ids.TOP_CONTAINER)}>
      <ProfileHead
        patient={holder}
        status={displayedStatus(holder)}
        ids={{
          picture: ids.PROFILE_IMAGE,
          name: ids.NAME,
          status: ids.IC_VERIFICATION,
          statusText: ids.VERIFICATION_TEXT,
        }}
        hasPicture={!isSaudi}
        hasStatus={!isSaudi || !isComplete}
      >
        {isComplete && (
          <HeadLine id={ids.BIRTH_DATE}>
            {[t('FamilyMembers.PrimaryAccount'), born].filter(Boolean).join(' · ')}
          </HeadLine>
        )}
      </ProfileHead>
    </SensitiveView>
  );
}

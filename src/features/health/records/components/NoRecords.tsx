import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText, type TextKey } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { isProfileIncomplete, type ProfileEntry } from '@/server/session/profileEntry';
import { ALL, LAB_RESULTS, PRESCRIPTION, type RecordTab } from '../logic/tabs';
import { nothingFoundIcon } from './recordPictures';

const texts: { All: [TextKey, TextKey] } & Partial<Record<RecordTab, [TextKey, TextKey]>> = {
  [ALL]: ['MyRecords.noRecordsTitle', 'MyRecords.noRecordsText'],
  [PRESCRIPTION]: ['MyRecords.noPrescriptionsTitle', 'MyRecords.noPrescriptionsText'],
  [LAB_RESULTS]: ['MyRecords.noLabReportsTitle', 'MyRecords.noLabReportsDescription'],
};

interface Props {
  tab: RecordTab;
  profile?: ProfileEntry;
  /** How many months were searched. 0 or undefined means all time. */
  months?: number;
  /** The records have just been fetched from the hospitals. */
  isUpdated: boolean;
}

/** Shown if a patient has no records, has none in this time, or can't be identified by the hospitals. */
export function NoRecords({ tab, profile, months, isUpdated }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const ownId = useSelector(accountHolderId);
  if (profile && isProfileIncomplete(profile))
    return (
      <PlaceholderView
        image={CommonImages.PLACEHOLDER_FAMILY}
        title={t('MyRecords.completeProfileTitle')}
        description={t('MyRecords.completeProfileDesc')}
        enableButton
        buttonTitle={t('MyRecords.completeProfileCTA')}
        onPressButton={() =>
          profile.resource.id === ownId
            ? navigate('CompleteProfile')
            : navigate('AddEditFamilyMember', { userProfile: profile })
        }
      />
    );
  if (months) return <PlaceholderView image={nothingFoundIcon} title={t('MyRecords.noneInTime')} />;
  const [title, description] = texts[tab] ?? texts[ALL];
  const hint = tab === ALL && !isUpdated ? 'MyRecords.missingRecords' : description;
  return <PlaceholderView image={nothingFoundIcon} title={t(title)} description={t(hint)} />;
}

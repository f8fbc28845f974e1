import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { isProfileIncomplete, type ProfileEntry } from '@/server/session/profileEntry';
import { LAB_RESULTS, type RecordTab } from '../logic/tabs';
import { nothingFoundIcon } from './recordPictures';

interface Props {
  tab: RecordTab;
  profile?: ProfileEntry;
  /** How many months were searched. 0 or undefined means all time. */
  months?: number;
}

/** Shown if a patient has no records, has none in this time, or can't be identified by the hospitals. */
export function NoRecords({ tab, profile, months }: Props) {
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
  const isLab = tab === LAB_RESULTS;
  return (
    <PlaceholderView
      image={nothingFoundIcon}
      title={t(isLab ? 'MyRecords.noLabReportsTitle' : 'MyRecords.noRecordsTitle')}
      description={t(isLab ? 'MyRecords.noLabReportsDescription' : 'MyRecords.noRecordsText')}
    />
  );
}

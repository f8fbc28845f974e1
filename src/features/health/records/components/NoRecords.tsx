import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { isProfileIncomplete, type ProfileEntry } from '@/server/session/profileEntry';
import { LAB_RESULTS, type RecordTab } from '../logic/tabs';
import { nothingFound } from './recordPictures';

interface Props {
  tab: RecordTab;
  profile?: ProfileEntry;
  /** How many months were looked through; 0 and nothing for all time. */
  months?: number;
}

/** Somebody has no records: none yet, none of late, or the hospitals can't tell who it is. */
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
  if (months) return <PlaceholderView image={nothingFound} title={t('MyRecords.noneInTime')} />;
  const isLab = tab === LAB_RESULTS;
  return (
    <PlaceholderView
      image={nothingFound}
      title={t(isLab ? 'MyRecords.noLabReportsTitle' : 'MyRecords.noRecordsTitle')}
      description={t(isLab ? 'MyRecords.noLabReportsDescription' : 'MyRecords.noRecordsText')}
    />
  );
}

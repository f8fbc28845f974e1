import { useState } from 'react';
import { useSelector } from 'react-redux';
import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { activePatientId, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { FamilyRecords } from '../components/FamilyRecords';
import { nothingFound } from '../components/recordPictures';
import { RecordsFrame } from '../components/RecordsFrame';

/** Prescriptions and reports, for those who have signed in. */
export function MyRecords({ route: { params } }: ScreenProps<'MyRecords'>) {
  const t = useText();
  const inUse = useSelector(activePatientId);
  const isGuest = !useSelector(signedInAccount).userId;
  const back = params?.item?.navigationParams?.isFromQuickLink
    ? resetToHome
    : params?.isFromBookings
      ? openHome
      : goBackOrHome;
  // Whom the opener has named counts until somebody else is in use.
  const [opened, setOpened] = useState({ params, inUse });
  if (opened.params !== params) setOpened({ params, inUse });
  const first = (opened.inUse === inUse && params?.patientId) || inUse;
  if (!isGuest) return <FamilyRecords key={inUse} first={first} asked={params} onBack={back} />;
  return (
    <RecordsFrame onBack={back}>
      <PlaceholderView
        image={nothingFound}
        title={t('MyRecords.guestTitle')}
        description={t('MyRecords.guestText')}
      >
        <SignInButton referrerPage="records" />
      </PlaceholderView>
    </RecordsFrame>
  );
}

/*
 * Shows the family's records to signed-in users and a sign-in button to guests. The route
 * parameters decide which patient comes first and where the back arrow leads. The active patient
 * in the store can change while the page is open, and then takes precedence over the one in the
 * parameters.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { activePatientId, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { FamilyRecords } from '../components/FamilyRecords';
import { nothingFoundIcon } from '../components/recordPictures';
import { RecordsFrame } from '../components/RecordsFrame';

/** Prescriptions and reports. Guests can sign in here. */
export function MyRecords({ route: { params } }: ScreenProps<'MyRecords'>) {
  const t = useText();
  const activeId = useSelector(activePatientId);
  const isGuest = !useSelector(signedInAccount).userId;
  // A quick link is checked first, then the bookings. All other ways of opening the page go back
  // normally.
  const goBack = params?.item?.navigationParams?.isFromQuickLink
    ? resetToHome
    : params?.isFromBookings
      ? openHome
      : goBackOrHome;
  // The patient from the parameters counts until another patient becomes active.
  const [openedWith, setOpenedWith] = useState({ params, activeId });
  // New parameters start a new comparison with the patient active now. The condition is needed
  // because this sets state during rendering, which would otherwise repeat without end.
  if (openedWith.params !== params) setOpenedWith({ params, activeId });
  // Opened for patient B while A is active, the page starts with B. Once C becomes active, the ids
  // differ and C is used. The key below then mounts the list anew.
  const initialPatientId = (openedWith.activeId === activeId && params?.patientId) || activeId;
  if (!isGuest)
    return (
      <FamilyRecords
        key={activeId}
        initialPatientId={initialPatientId}
        routeParams={params}
        onBack={goBack}
      />
    );
  return (
    <RecordsFrame onBack={goBack}>
      <PlaceholderView
        image={nothingFoundIcon}
        title={t('MyRecords.guestTitle')}
        description={t('MyRecords.guestText')}
      >
        <SignInButton referrerPage="records" />
      </PlaceholderView>
    </RecordsFrame>
  );
}

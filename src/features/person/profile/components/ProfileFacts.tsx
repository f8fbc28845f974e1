import type { Patient } from 'fhir/r4';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { getEmiratesIdExpiryMessage } from '@/base/helpers/getEmiratesIdExpiryMessage';
import { useText } from '@/base/texts/text';
import { ExpiredDocument } from '@/components/cards/ExpiredDocument';
import { SectionError } from '@/components/screen/SectionError';
import { getNationalityList, nationalityItems } from '@/features/person/data/masterLists';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { isPastDay } from '../logic/documentForm';
import { documentKinds, documentKindOf } from '../logic/documentKinds';
import { getRecordedDocument } from '../logic/documentRecord';
import { profileFacts } from '../logic/profileFacts';
import { FactLine } from './FactLine';

const readNationalities = async () =>
  nationalityItems(await sendRequest(getNationalityList, { showLoader: false }));

interface Props {
  patient: Patient;
  /** Opens the form in which an expired document is renewed. */
  onRenew: () => void;
  /** Shown above the other lines. */
  children?: ReactNode;
}

/** The lines of a profile, below a notice if the document has expired. */
export function ProfileFacts({ patient, onRenew, children }: Props) {
  const t = useText();
  const nationalities = useQuery('nationalities', readNationalities);
  const code = getExtension(patient.extension, 'nationality')?.code;
  const nationality = nationalities.data?.find(({ value }) => value === code)?.label;

  const document = getRecordedDocument(patient);
  const kind = documentKindOf(document.visaStatus ?? '');
  const expiryDate = document[documentKinds[kind].expiry];
  const expiryMessage =
    getEmiratesIdExpiryMessage(patient) ||
    (expiryDate && isPastDay(expiryDate) && t('Validator.documentExpired'));
  return (
    <>
      {!!expiryMessage && <ExpiredDocument message={expiryMessage} onUpdate={onRenew} />}
      <View>
        {children}
        {profileFacts(patient, nationality).map(fact => (
          <FactLine key={fact.label + fact.value} {...fact} />
        ))}
      </View>
      {/* The record only contains the code of the nationality, so the name can be missing. */}
      {!!code && !nationalities.data && !!nationalities.error && (
        <SectionError
          message={t('ProfileDetails.nationalityUnread')}
          isLoading={nationalities.isFetching}
          onRetry={nationalities.refetch}
        />
      )}
    </>
  );
}

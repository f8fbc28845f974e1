import type { Patient } from 'fhir/r4';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { expiredEmiratesId } from '@/base/helpers/expiredEmiratesId';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { ExpiredDocument } from '@/components/cards/ExpiredDocument';
import { SectionError } from '@/components/screen/SectionError';
import { getNationalityList, nationalityItems } from '@/features/person/data/masterLists';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { isOver } from '../logic/documentForm';
import { documentKinds, kindOf } from '../logic/documentKinds';
import { documentFrom } from '../logic/documentRecord';
import { profileFacts } from '../logic/profileFacts';
import { FactLine } from './FactLine';

const readNationalities = async () =>
  nationalityItems(await sendRequest(getNationalityList, { showLoader: false }));

interface Props {
  patient: Patient;
  /** Opens the form in which an expired document is renewed. */
  onRenew: () => void;
  /** Lines before the others. */
  children?: ReactNode;
}

/** The lines of a profile. If the document has expired, that comes first. */
export function ProfileFacts({ patient, onRenew, children }: Props) {
  const t = useText();
  const nationalities = useQuery('nationalities', readNationalities);
  const code = getExtension(patient.extension, 'nationality')?.code;
  const nationality = nationalities.data?.find(({ value }) => value === code)?.label;

  const document = documentFrom(patient);
  const kind = kindOf(document.visaStatus ?? '');
  const lastDay = document[documentKinds[kind].expiry];
  const expired =
    expiredEmiratesId(patient) || (lastDay && isOver(lastDay) && t('Validator.documentExpired'));
  return (
    <>
      {!!expired && <ExpiredDocument message={expired} onUpdate={onRenew} />}
      <View>
        {children}
        {profileFacts(patient, nationality).map(fact => (
          <FactLine key={fact.label + fact.value} {...fact} />
        ))}
      </View>
      {/* The record has only its code. */}
      {!!code && !nationalities.data && !!nationalities.error && (
        <SectionError
          message={t('ProfileDetails.nationalityUnread')}
          isLoading={nationalities.isLoading}
          onRetry={nationalities.refetch}
        />
      )}
    </>
  );
}

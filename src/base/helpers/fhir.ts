import type { Extension } from 'fhir/r4';

type Extensions = readonly (Extension | null | undefined)[] | null | undefined;

/**
 * The application's own fields of clinical records travel as extensions. Each address has one value field; a record
 * that brings a new address adds its line here.
 */
const valueFields = {
  status: 'valueString',
  isPrimary: 'valueBoolean',
  isKYCVerified: 'valueBoolean',
  completeProfile: 'valueBoolean',
  profilePercentage: 'valueString',
  nameInitials: 'valueString',
  nationality: 'valueCoding',
  visaStatus: 'valueString',
  relationShip: 'valueString',
  emailVerification: 'valueBoolean',
  Emirates_Id_Expired_Msg: 'valueString',
  hisSystem: 'valueIdentifier',
  isCDP: 'valueBoolean',
  referralEligibility: 'valueBoolean',
  passwordCreated: 'valueBoolean',
  profileStatusMessage: 'valueString',
  supportTicketCreated: 'valueBoolean',
  supportTicketGeneratedMessage: 'valueString',
  alternateMobileVerficationStatus: 'valueString',
  // Changes that wait for a review.
  updateName: 'valueBoolean',
  updateTitle: 'valueBoolean',
  updateDateOfBirth: 'valueBoolean',
  updateEmail: 'valueBoolean',
  updateNationality: 'valueBoolean',
  updateVisa: 'valueBoolean',
  updateEid: 'valueBoolean',
  updateEidExpiry: 'valueBoolean',
  updateDocuments: 'valueBoolean',
  updateCity: 'valueBoolean',
  updateArea: 'valueBoolean',
  // The identity documents, each with these inside.
  documentList: 'extension',
  emiratesId: 'extension',
  passport: 'extension',
  nationalId: 'extension',
  iqamaId: 'extension',
  id: 'valueIdentifier',
  frontSide: 'valueAttachment',
  backSide: 'valueAttachment',
  // Appointments.
  paymentCompleted: 'valueString',
  paymentAmount: 'valueString',
  payerType: 'valueString',
  facilityType: 'valueString',
} as const satisfies Record<string, keyof Extension>;

export type ExtensionUrl = keyof typeof valueFields;
type ValueOf<Url extends ExtensionUrl> = Extension[(typeof valueFields)[Url]];

/** The first extension of an address; an empty record without one. */
export const getObjectFromArray = (extensions: Extensions, url: string): Partial<Extension> =>
  extensions?.find(extension => extension?.url === url) ?? {};

/** The value of an extension, in the type that belongs to its address. */
export const getExtension = <Url extends ExtensionUrl>(extensions: Extensions, url: Url): ValueOf<Url> =>
  getObjectFromArray(extensions, url)[valueFields[url]] as ValueOf<Url>;

/** A new list in which the extension has this value, at its old place if it had one. */
export function withExtension<Url extends ExtensionUrl>(
  extensions: readonly Extension[] | null | undefined,
  url: Url,
  value: NonNullable<ValueOf<Url>>,
): Extension[] {
  const list = [...(extensions ?? [])];
  const at = list.findIndex(extension => extension?.url === url);
  list.splice(at < 0 ? list.length : at, 1, { url, [valueFields[url]]: value });
  return list;
}

/** Nothing when the extension is there with another kind of value, `missing` when there is no extension. */
const reader =
  <Field extends keyof Extension, Missing>(field: Field, missing: Missing) =>
  (extensions: Extensions, url: string) => {
    const extension = extensions?.find(candidate => candidate?.url === url);
    return extension ? extension[field] : missing;
  };

export const getValueFromType = reader('valueString', '');
export const getDateValueFromType = reader('valueDateTime', '');
export const getBooleanValueFromType = reader('valueBoolean', false);

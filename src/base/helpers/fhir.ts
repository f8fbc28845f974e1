import type { BundleEntry, Extension, FhirResource } from 'fhir/r4';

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
  // Appointments, and who takes part in them.
  bookingStatus: 'valueString',
  bookingStatusDisplay: 'valueString',
  appointmentMode: 'valueString',
  appointmentCategory: 'valueString',
  appointmentId: 'valueString',
  encounterId: 'valueString',
  flag: 'valueString',
  visitType: 'valueString',
  visitParticulars: 'valueString',
  isReferral: 'valueString',
  appointmentType: 'valueString',
  checkIn: 'valueString',
  followUpConsultAllowed: 'valueString',
  followUpConsultAppointmentModes: 'valueString',
  cancelAppointmentType: 'valueString',
  checkAndUpdateAppointment: 'valueString',
  getPreBookingAppointmentCharges: 'valueString',
  lat: 'valueString',
  long: 'valueString',
  distance: 'valueString',
  facilityType: 'valueString',
  qmxId: 'valueString',
  department: 'valueString',
  practitionerDepartment: 'valueString',
  practitionerProfileUrl: 'valueString',
  practitionerProfileImageMobile: 'valueString',
  message: 'valueString',
  IDExpiryMessage: 'valueString',
  isInstantGPAppointment: 'valueBoolean',
  isCdmAppointment: 'valueBoolean',
  isIdExpired: 'valueBoolean',
  followUpStartDate: 'valueDate',
  response: 'valueCodeableConcept',
  // What they cost, and who pays.
  paymentCompleted: 'valueString',
  paymentAmount: 'valueString',
  paymentChoice: 'valueString',
  paymentReference: 'valueString',
  payerType: 'valueString',
  payLaterCTA: 'valueString',
  netPrice: 'valueString',
  initiateRefund: 'valueString',
  loyaltyPointsEarned: 'valueString',
  insuranceId: 'valueString',
  insuranceName: 'valueString',
  insuranceNetwork: 'valueString',
  qmxInsuranceId: 'valueString',
  shieldSaver: 'valueString',
  shieldSaverUrl: 'valueString',
  header: 'valueString',
  payLater: 'valueBoolean',
  insuranceCovered: 'valueBoolean',
  isInsuranceCovered: 'valueBoolean',
  defaultInsurance: 'valueBoolean',
  isCDMInsurance: 'valueBoolean',
  // What the doctor prescribes, and how it comes to the patient.
  Message: 'valueString',
  eRxNo: 'valueString',
  foodIntake: 'valueString',
  frequency: 'valueString',
  duration: 'valueString',
  quantity: 'valueString',
  rxDeliveryAddressId: 'valueString',
  preOrderHeaderMessage: 'valueString',
  preOrderMessage: 'valueString',
  messageHeaderMobile: 'valueString',
  messageHeaderPhoneNumber: 'valueString',
  isNonMed: 'valueBoolean',
  isExpired: 'valueBoolean',
  orderPrescription: 'valueBoolean',
  orderLabTest: 'valueBoolean',
  rxPreOrderEnabled: 'valueBoolean',
  showRxAnimation: 'valueBoolean',
  // Documents.
  fileType: 'valueString',
  recordType: 'valueCoding',
  documentTitle: 'valueCoding',
  noOfDocs: 'valueCoding',
  viewed: 'valueBoolean',
  speciality: 'valueString',
  documentUrl: 'valueAttachment',
  // Packages of care at home, and the banners of a visit, each with its facts inside.
  services: 'extension',
  epharmacyBannerInfo: 'extension',
  packagesBannerInfo: 'extension',
  serviceType: 'valueString',
  name: 'valueString',
  packageName: 'valueString',
  packageId: 'valueString',
  bookingId: 'valueString',
  address: 'valueString',
  imageForMobile: 'valueString',
  routeURLForMobile: 'valueString',
  bannerId: 'valueString',
  bannerName: 'valueString',
} as const satisfies Record<string, keyof Extension>;

export type ExtensionUrl = keyof typeof valueFields;
/** Those addresses whose value is of one kind. */
export type UrlOf<Field extends keyof Extension> = {
  [Url in ExtensionUrl]: (typeof valueFields)[Url] extends Field ? Url : never;
}[ExtensionUrl];
export type ValueOf<Url extends ExtensionUrl> = Extension[(typeof valueFields)[Url]];

/** The value of an extension, in the type that belongs to its address. */
export const getExtension = <Url extends ExtensionUrl>(extensions: Extensions, url: Url): ValueOf<Url> =>
  extensions?.find(extension => extension?.url === url)?.[valueFields[url]] as ValueOf<Url>;

/** An extension with its value in the field that belongs to its address. */
export const toExtension = <Url extends ExtensionUrl>(url: Url, value: ValueOf<Url>): Extension => ({
  url,
  [valueFields[url]]: value,
});

/** The same for several, in their order; what has no value is left out. */
export const toExtensions = (values: { [Url in ExtensionUrl]?: ValueOf<Url> }): Extension[] =>
  Object.entries(values).flatMap(([url, value]) =>
    value === undefined ? [] : [toExtension(url as ExtensionUrl, value)],
  );

/** A new list in which the extension has this value, at its old place if it had one. */
export function withExtension<Url extends ExtensionUrl>(
  extensions: readonly Extension[] | null | undefined,
  url: Url,
  value: NonNullable<ValueOf<Url>>,
): Extension[] {
  const list = [...(extensions ?? [])];
  const at = list.findIndex(extension => extension?.url === url);
  list.splice(at < 0 ? list.length : at, 1, toExtension(url, value));
  return list;
}

/** The resources of one kind, in their order. */
export const allOf = <Type extends FhirResource['resourceType']>(
  entries: readonly BundleEntry[],
  type: Type,
) =>
  entries.flatMap(({ resource }) =>
    resource?.resourceType === type ? [resource as Extract<FhirResource, { resourceType: Type }>] : [],
  );

// Pages outside this repository read extensions by these names, also those that have no line above.

const foundAt = (extensions: Extensions, url: string) =>
  extensions?.find(extension => extension?.url === url);

/** @public The extension itself, or an empty record. */
export const getObjectFromArray = (extensions: Extensions, url: string): Partial<Extension> =>
  foundAt(extensions, url) ?? {};

/** `none` stands for an extension that isn't there, not for one whose value is of another type. */
function valueAt<Field extends keyof Extension>(
  extensions: Extensions,
  url: string,
  field: Field,
  none: NonNullable<Extension[Field]>,
): Extension[Field] {
  const found = foundAt(extensions, url);
  return found ? found[field] : none;
}

/** @public */
export const getValueFromType = (extensions: Extensions, url: string) =>
  valueAt(extensions, url, 'valueString', '');
/** @public */
export const getDateValueFromType = (extensions: Extensions, url: string) =>
  valueAt(extensions, url, 'valueDateTime', '');
/** @public */
export const getBooleanValueFromType = (extensions: Extensions, url: string) =>
  valueAt(extensions, url, 'valueBoolean', false);

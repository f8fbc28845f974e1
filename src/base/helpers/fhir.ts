import type { BundleEntry, CodeableConcept, Extension, FhirResource } from 'fhir/r4';

type Extensions = readonly (Extension | null | undefined)[] | null | undefined;

/**
 * The app's own fields in clinical records are stored as extensions. For each extension URL, this table contains the
 * field with the value. Add a line for each new URL.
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
  // The identity documents. Each of them contains the extensions below.
  documentList: 'extension',
  emiratesId: 'extension',
  passport: 'extension',
  nationalId: 'extension',
  iqamaId: 'extension',
  id: 'valueIdentifier',
  frontSide: 'valueAttachment',
  backSide: 'valueAttachment',
  // Appointments and their participants.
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
  // The price of an appointment, and its payment.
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
  // Prescriptions and their delivery.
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
  // Packages of care at home, and the banners of an appointment. Each of them contains the extensions below.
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
/** All URLs whose value is in this field. */
export type ExtensionUrlWithField<Field extends keyof Extension> = {
  [Url in ExtensionUrl]: (typeof valueFields)[Url] extends Field ? Url : never;
}[ExtensionUrl];
export type ExtensionValue<Url extends ExtensionUrl> = Extension[(typeof valueFields)[Url]];

/** The value of the first extension with this URL. Texts such as a quantity may be sent as numbers. */
export function getExtension<Url extends ExtensionUrl>(extensions: Extensions, url: Url) {
  const value: unknown = extensions?.find(extension => extension?.url === url)?.[valueFields[url]];
  const isNumberAsText = typeof value === 'number' && valueFields[url] === 'valueString';
  return (isNumberAsText ? String(value) : value) as ExtensionValue<Url>;
}

/** Creates an extension with its value in the field that belongs to the URL. */
export const toExtension = <Url extends ExtensionUrl>(url: Url, value: ExtensionValue<Url>): Extension => ({
  url,
  [valueFields[url]]: value,
});

/** Creates several extensions, in this order. Undefined values are omitted. */
export const toExtensions = (values: { [Url in ExtensionUrl]?: ExtensionValue<Url> }): Extension[] =>
  Object.entries(values).flatMap(([url, value]) =>
    value === undefined ? [] : [toExtension(url as ExtensionUrl, value)],
  );

/** Sets an extension in a copy of the list. An existing extension keeps its position. */
export function withExtension<Url extends ExtensionUrl>(
  extensions: readonly Extension[] | null | undefined,
  url: Url,
  value: NonNullable<ExtensionValue<Url>>,
): Extension[] {
  const list = [...(extensions ?? [])];
  const index = list.findIndex(extension => extension?.url === url);
  list.splice(index < 0 ? list.length : index, 1, toExtension(url, value));
  return list;
}

/** All resources of this type in a bundle. */
export const getResourcesOfType = <Type extends FhirResource['resourceType']>(
  entries: readonly BundleEntry[],
  type: Type,
) =>
  entries.flatMap(({ resource }) =>
    resource?.resourceType === type ? [resource as Extract<FhirResource, { resourceType: Type }>] : [],
  );

const withdrawnStates = ['entered-in-error', 'refuted', 'superseded', 'cancelled'];

/** Whether a record no longer applies, such as a diagnosis that was ruled out, or a cancelled test. */
export const isWithdrawn = (record: { status?: string; verificationStatus?: CodeableConcept }) =>
  [record.status, ...(record.verificationStatus?.coding ?? []).map(({ code }) => code)].some(
    state => !!state && withdrawnStates.includes(state),
  );

// Pages outside this repository use these functions, also for URLs that aren't in the table above.

const findExtension = (extensions: Extensions, url: string) =>
  extensions?.find(extension => extension?.url === url);

/** @public The extension itself, or an empty record. */
export const getObjectFromArray = (extensions: Extensions, url: string): Partial<Extension> =>
  findExtension(extensions, url) ?? {};

/** Returns `defaultValue` if the extension is missing, but undefined if its value has another type. */
function getValueOrDefault<Field extends keyof Extension>(
  extensions: Extensions,
  url: string,
  field: Field,
  defaultValue: NonNullable<Extension[Field]>,
): Extension[Field] {
  const extension = findExtension(extensions, url);
  return extension ? extension[field] : defaultValue;
}

/** @public */
export const getValueFromType = (extensions: Extensions, url: string) =>
  getValueOrDefault(extensions, url, 'valueString', '');
/** @public */
export const getDateValueFromType = (extensions: Extensions, url: string) =>
  getValueOrDefault(extensions, url, 'valueDateTime', '');
/** @public */
export const getBooleanValueFromType = (extensions: Extensions, url: string) =>
  getValueOrDefault(extensions, url, 'valueBoolean', false);

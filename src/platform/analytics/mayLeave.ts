/**
 * What says who somebody is, where they live, what they look for or are treated for, and the services that may get it:
 * 'appAnalytics', 'marketing', 'attribution', 'sessionRecording', 'socialEvents'. Whoever connects a service decides it
 * here first. Fields go by their names, whatever their capitals and dashes; operations stand in the table too.
 */
const personal: Record<string, readonly string[]> = {
  // Who it is.
  name: [],
  userName: [],
  firstName: [],
  lastName: [],
  fullName: [],
  patientName: [],
  email: [],
  emailAddress: [],
  phone: [],
  telephone: [],
  mobile: [],
  mobileNumber: [],
  phoneNumber: [],
  dob: [],
  birthDate: [],
  age: [],
  gender: [],
  nationality: [],
  userId: [],
  patientId: [],
  customerId: [],
  visaType: [],
  referralCode: [],
  setUserId: [],
  setUserUniqueID: [],
  setUserGender: [],
  setIdentifier: [],
  setName: [],
  setEmail: [],
  // Where they are.
  address: [],
  area: [],
  city: [],
  userArea: [],
  deliveryArea: [],
  deliveryCity: [],
  searchLocation: [],
  latLong: [],
  latitude: [],
  longitude: [],
  // What they look for and what they are treated for.
  searchTerm: [],
  searchQuery: [],
  searchText: [],
  searchSelection: [],
  keywordSelection: [],
  filterSpeciality: [],
  speciality: [],
  doctorName: [],
  condition: [],
  diagnosis: [],
  diagnoses: [],
  diagnostics: [],
  symptom: [],
  symptoms: [],
  medicine: [],
  sphValue: [],
  insuranceProvider: [],
  // The items of an event are doctors, examinations and medicines.
  itemName: [],
  itemCategory: [],
  itemListName: [],
  productName: [],
  packageName: [],
  lastPurchasedProductName: [],
  lastVisitedProductName: [],
  lastVisitedProductUrl: [],
  reportName: [],
  rxNumber: [],
  cdpCovered: [],
  cdpType: [],
  cdpUserType: [],
};

/** The social network's own names begin with one of these. */
const PREFIX = /^(FBSDKAppEventParameter(Name)?|EVENT_PARAM_)/;
const plain = (name: string) =>
  name
    .replace(PREFIX, '')
    .replace(/[^a-z]/gi, '')
    .toLowerCase();
const services = new Map(Object.entries(personal).map(([name, allowed]) => [plain(name), allowed]));

/** Whether a field, or an operation, of this name may go to a service. */
export const mayLeave = (service: string, name: string) =>
  services.get(plain(name))?.includes(service) ?? true;

/** What was given for a service, without the fields that mustn't go there, however deep they lie. */
export function forService(service: string, given: unknown): unknown {
  if (Array.isArray(given)) return given.map(entry => forService(service, entry));
  if (typeof given !== 'object' || given === null || given instanceof Date) return given;
  return Object.fromEntries(
    Object.entries(given)
      .filter(([name]) => mayLeave(service, name))
      .map(([name, value]) => [name, forService(service, value)]),
  );
}

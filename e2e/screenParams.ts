import { appointments } from '../gateway/seed/appointments';
import { insurances } from '../gateway/seed/cards';
import { careParams } from './careParams';
import { MORNING } from './clock';
import { orderParams } from './orderParams';
import { visitParams } from './visitParams';

export const patient = { resourceType: 'Patient', id: '9665510000000', name: [{ given: ['Abdullah'] }] };
export const visit = appointments(MORNING)['400003']!;
const code = { requestBody: patient, title: 'Verify' };
const foundPatient = { body: [{ hisSystemId: '1', firstName: 'Sara', dateOfBirth: '2015-03-02' }] };
const doctor = { id: '2009' };
const product = { sku: '21311', name: 'Magnesium' };
const review = { ratingReview: { ratingValue: 4 }, comments: { title: 'Good' } };
const findings = [
  { name: 'overall', value: 71, feedback: 'imageAnalysis.score.good' },
  { name: 'radiance', value: 82, feedback: 'imageAnalysis.score.excellent' },
];
const visitParam = { appoitmentDetail: visit };
const document = { resourceType: 'DocumentReference', id: '1', content: [{ attachment: { title: 'Knee' } }] };

const bookedPackage = { bookingId: 'PB800006', userId: patient.id };

/** The parameters that the screens need, for a patient in Saudi Arabia. */
export const screenParams: Record<string, object> = {
  ...visitParams,
  ...careParams,
  ...orderParams,
  AddCountryModal: visitParam,
  AddEditReviewScreen: { productData: product, response: { bought: true, reviews: [review] } },
  AddInsuranceManually: { selectedProfile: { resource: patient } },
  AddInsurance: { selectedProfile: { resource: patient } },
  AllGlucoseLevelData: { kind: 'fbs' },
  BookAppointment: doctor,
  ClinicDetails: { id: '201' },
  ClinicList: { packageDetail: { packageId: 'HP1', name: 'Heart check' } },
  DoctorBookAppointment: doctor,
  DoctorDetailsScreen: doctor,
  DocumentAdd: { ...visitParam, documents: [document] },
  DocumentUploadView: { ...visitParam, documents: [document] },
  DocumentView: { title: 'Knee', data: [{ attachment: { contentType: 'png' } }] },
  DocumentsList: visitParam,
  DynamicLandingPageContainer: { lp: 'check-ups' },
  EditOtpScreen: { ...code, mobileNumber: '+966 55 100 0000' },
  EpharmacyLandingPage: { landingPageName: 'deals' },
  EpharmacySearchResult: { item: { categoryId: '2' } },
  FamilyMemberDetails: { userProfile: { resource: patient } },
  FamilyProfileFound: { profilesData: foundPatient },
  FamilyProfileSuggestions: { response: foundPatient },
  MyAppointmentsDetails: { id: visit.id },
  MounjaroAppointmentSummary: { appointmentId: '1', itemIds: '14411' },
  OrderSuccess: { page: 'Appointment' },
  MyRecordSelection: visitParam,
  OTPContainer: { ...code, serverResponse: { display: '+966 55 100 0000' } },
  MyPackageDetails: bookedPackage,
  PackageAppointmentDetails: { id: '7003' },
  PackageBookingConfirmation: { bookingId: '7003' },
  PackageCheckout: { userId: patient.id, packageDetails: { packageId: 'HP1', name: 'Heart check' } },
  PackageDetail: { id: '503' },
  PackageDetails: { packageId: 'HP1' },
  PackageOrderConfirmation: { ...bookedPackage, end: 'unpaid' },
  PackagesCheckoutScreen: { package: { id: '503', name: 'General check-up', price: 460 } },
  PostConsultationFeedback: { appointmentId: visit.id },
  PrescriptionDetails: { encounterId: `E${visit.id}` },
  ProductDetails: { item: { sku: '11111' } },
  QuickBookingDoctorList: { specialityName: 'Cardiology', appointmentMode: 'In-Person' },
  RatingReviewScreen: { productData: product },
  ReportsView: { key: 'open' },
  RescheduleAndFollowUp: { appoinmentData: visit },
  ReviewAckScreen: { response: { bought: true } },
  SkinHealthView: { summaryData: { findings }, createdDate: visit.start },
  SelectInsuranceProvider: { allUserInsurance: insurances()[patient.id]!.map(resource => ({ resource })) },
  TeleSearchView: { searchKey: 'heart' },
  Webview: { uri: 'http://localhost:9/', title: 'Example' },
  UploadDocuments: visitParam,
};

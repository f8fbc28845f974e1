import { expect } from '@playwright/test';
import { appointments } from '../gateway/seed/appointments';
import { insurances } from '../gateway/seed/cards';
import { medicines } from '../gateway/seed/medicines';
import { signIn, test } from './application';
import { MORNING } from './clock';
import { barriersOn } from './barriers';
import { allScreens, isRunning, leave, open, screensIn } from './everyScreen';
import { visitParams } from './bookedVisit';
import { careParams } from './homeVisit';
import { completion } from './completion';
import { orderParams } from './someOrder';
import { unmasked } from './unmasked';

const patient = { resourceType: 'Patient', id: '9665510000000', name: [{ given: ['Abdullah'] }] };
const visit = appointments(MORNING)['400003']!;
const code = { requestBody: patient, title: 'Verify' };
const found = { body: [{ hisSystemId: '1', firstName: 'Sara', dateOfBirth: '2015-03-02' }] };
const doctor = { id: '2009' };
const product = { sku: '21311', name: 'Magnesium' };
const review = { ratingReview: { ratingValue: 4 }, comments: { title: 'Good' } };
const findings = [
  { name: 'overall', value: 71, feedback: 'imageAnalysis.score.good' },
  { name: 'radiance', value: 82, feedback: 'imageAnalysis.score.excellent' },
];
const ofVisit = { appoitmentDetail: visit };
const document = { resourceType: 'DocumentReference', id: '1', content: [{ attachment: { title: 'Knee' } }] };

const bought = { bookingId: 'PB800006', userId: patient.id };

/** The parameters that screens need. */
const params: Record<string, object> = {
  ...visitParams,
  ...careParams,
  ...orderParams,
  AddCountryModal: ofVisit,
  AddEditReviewScreen: { productData: product, response: { bought: true, reviews: [review] } },
  AddInsuranceManually: { selectedProfile: { resource: patient } },
  AddInsurance: { selectedProfile: { resource: patient } },
  AllGlucoseLevelData: { kind: 'fbs' },
  BookAppointment: doctor,
  ClinicDetails: { id: '201' },
  ClinicList: { packageDetail: { packageId: 'HP1', name: 'Heart check' } },
  DoctorBookAppointment: doctor,
  DoctorDetailsScreen: doctor,
  DocumentAdd: { ...ofVisit, documents: [document] },
  DocumentUploadView: { ...ofVisit, documents: [document] },
  DocumentView: { title: 'Knee', data: [{ attachment: { contentType: 'png' } }] },
  DocumentsList: ofVisit,
  DynamicLandingPageContainer: { lp: 'check-ups' },
  EditOtpScreen: { ...code, mobileNumber: '+966 55 100 0000' },
  EpharmacyLandingPage: { landingPageName: 'deals' },
  EpharmacySearchResult: { item: { categoryId: '2' } },
  FamilyMemberDetails: { userProfile: { resource: patient } },
  FamilyProfileFound: { profilesData: found },
  FamilyProfileSuggestions: { response: found },
  MyAppointmentsDetails: { id: visit.id },
  MounjaroAppointmentSummary: { appointmentId: '1', itemIds: '14411' },
  OrderSuccess: { page: 'Appointment' },
  MyRecordSelection: ofVisit,
  OTPContainer: { ...code, serverResponse: { display: '+966 55 100 0000' } },
  MyPackageDetails: bought,
  PackageAppointmentDetails: { id: '7003' },
  PackageBookingConfirmation: { bookingId: '7003' },
  PackageCheckout: { userId: patient.id, packageDetails: { packageId: 'HP1', name: 'Heart check' } },
  PackageDetail: { id: '503' },
  PackageDetails: { packageId: 'HP1' },
  PackageOrderConfirmation: { ...bought, end: 'unpaid' },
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
  UploadDocuments: ofVisit,
};

/** What only pages about this patient say: family, birth, mobile number, e-mail address, homes and prescriptions. */
const personal = [
  'Abdullah',
  'Al Qahtani',
  'Lama',
  '1983',
  '551000000',
  '55 100 0000',
  'abdullah.',
  'Olaya Towers',
  'Yasmin Plaza',
  // What has no dose, as a thermometer, stands on the shop's own pages too.
  ...medicines.filter(({ name }) => /\d/.test(name.en)).flatMap(({ name }) => Object.values(name)),
];

/** The screens are split into so many tests of the same length, which run at the same time. */
const PARTS = 6;
const journeys = (['en', 'ar'] as const).flatMap(language =>
  Array.from({ length: PARTS }, (_, part) => ({ language, part })),
);

for (const { language, part } of journeys)
  test(`everybody can use every screen: ${language}, part ${part + 1}`, async ({ page, gateway }) => {
    const complete = completion(page);
    await page.goto('/');
    await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
    await page.getByRole('radio', { name: language === 'en' ? 'English' : 'عربي', exact: true }).click();
    await page.getByRole('heading', { name: language === 'en' ? 'Your doctor' : 'طبيبك' }).waitFor();
    // Something in the cart, and a visit behind the patient. Who signs in is told of their cart.
    const { state } = gateway;
    const { id, patientId } = Object.values(state.accounts).find(
      ({ mobile }) => mobile === '+966-551000000',
    )!;
    state.carts.c1 = { id: 'c1', owner: `SA ${id}`, lines: { 14411: 1, 21331: 2 } };
    state.weightVisits['1'] = { patientId, start: visit.start!, end: visit.start!, skus: ['14411'] };

    await open(page, ['LoginSSO']);
    await signIn(page, gateway, '551000000');
    await page.getByRole('tab').first().waitFor();

    const barriers = new Set<string>();
    const waiting = (await allScreens(page, complete)).filter((_, index) => index % PARTS === part);
    for (let path = waiting.shift(); path; path = waiting.shift()) {
      const screen = path.at(-1)!;
      if (screen === 'Splash') continue;
      await open(page, path, params[screen]);
      await complete();
      if (!(await isRunning(page))) {
        barriers.add(`${screen}: can't be drawn with these parameters`);
        await page.goto('/');
        await page.getByRole('heading').first().waitFor();
        continue;
      }
      for (const barrier of await barriersOn(page)) barriers.add(`${screen}: ${barrier}`);
      for (const text of await page.evaluate(unmasked, personal))
        barriers.add(`${screen}: "${text}" tells of the patient, and recordings show it`);
      waiting.unshift(...(await screensIn(page, path)));
      await leave(page);
    }
    expect([...barriers]).toEqual([]);
  });

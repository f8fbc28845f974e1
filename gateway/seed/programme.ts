import type { Appointment } from 'fhir/r4';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { withExtensions } from '../bookings/extensions.ts';
import type { Household, InsuranceCard } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';
import { createPastVideoVisit } from './appointments.ts';
import { createInsuranceCard } from './cards.ts';
import type { IconName } from './pages/pictures.ts';

interface Member extends Household {
  /** The diagnosis, as it's written in reports. */
  diagnoses: string;
  /** The part of the price that the patient pays, in percent. The programme's insurance pays the rest. */
  ownShare: number;
  /** The past consultations of the programme. */
  visits: [id: string, doctorId: string, clinicId: string, daysAgo: number][];
}

/** The members of the programme for chronic illness, by phone number. Members without a visit have just joined. */
export const careMembers: Record<string, Member> = {
  '+971-501000010': {
    holder: ['Salem', 'Al Ketbi', 'male', '1966-04-08', 'AE', 'Abu Dhabi', 'Al Khalidiyah'],
    diagnoses: 'Type 2 diabetes',
    ownShare: 0,
    visits: [
      ['410001', '1001', '101', 95],
      ['410002', '1002', '102', 40],
    ],
  },
  '+971-501000020': {
    holder: ['Anjali', 'Thomas', 'female', '1971-09-17', 'IN', 'Dubai', 'Al Karama'],
    diagnoses: 'High blood pressure',
    ownShare: 20,
    visits: [],
  },
  '+966-551000010': {
    holder: ['Mona', 'Al Shammari', 'female', '1969-12-02', 'SA', 'Riyadh', 'Al Yasmin'],
    family: [['Reem', 'female', '1997-05-11', 'Daughter']],
    diagnoses: 'Type 2 diabetes',
    ownShare: 0,
    visits: [
      ['410003', '2001', '201', 95],
      ['410004', '2002', '202', 40],
    ],
  },
  '+966-551000020': {
    holder: ['Hamad', 'Al Enezi', 'male', '1963-06-21', 'SA', 'Jeddah', 'Al Rawdah'],
    diagnoses: 'High blood pressure',
    ownShare: 20,
    visits: [],
  },
};

const getPatientId = (mobile: string) => `${mobile.replace(/\D/g, '')}0`;

export const findCareMember = (patientId: string) =>
  Object.entries(careMembers).find(([mobile]) => getPatientId(mobile) === patientId)?.[1];

/** The members' insurance cards: their own card, and the card of the programme. */
export const programmeCards = (): Record<string, InsuranceCard[]> =>
  Object.fromEntries(
    Object.entries(careMembers).map(([mobile, { ownShare }]) => {
      const patientId = getPatientId(mobile);
      const ownCard = createInsuranceCard(
        patientId,
        1,
        [1, `20-${patientId.slice(-4)}`, 'valid', '2029-12-31'],
        true,
      );
      const card = createInsuranceCard(
        patientId,
        2,
        [0, `CP-${patientId.slice(-4)}`, 'valid', '2031-12-31'],
        false,
      );
      const programmeExtensions = toExtensions({ isCDMInsurance: true, isCdmAppointment: true });
      const costToBeneficiary = [{ valueQuantity: { value: ownShare, unit: '%' } }];
      return [patientId, [ownCard, withExtensions({ ...card, costToBeneficiary }, programmeExtensions)]];
    }),
  );

/** The members' past consultations, relative to `now`. */
export const programmeVisits = (now: number): Record<string, Appointment> =>
  Object.fromEntries(
    Object.entries(careMembers).flatMap(
      ([
        mobile,
        {
          holder: [first, last],
          visits,
        },
      ]) =>
        visits.map(([id, doctorId, clinicId, daysAgo]) => {
          const patientId = getPatientId(mobile);
          const visit = createPastVideoVisit(
            [id, patientId, `${first} ${last}`, doctorId, clinicId, -daysAgo],
            now,
          );
          const programmeExtensions = toExtensions({
            appointmentCategory: 'instantGP',
            isCDP: true,
            isCdmAppointment: true,
            payerType: 'Insurance',
            insuranceId: `C${patientId}-2`,
            insuranceCovered: true,
            paymentAmount: '0.00',
          });
          return [id, withExtensions(visit, programmeExtensions)];
        }),
    ),
  );

interface CareService {
  title: LocalizedText;
  description: LocalizedText;
  icon: IconName;
}

/** The services that members get. */
export const careServices: CareService[] = [
  {
    title: { en: 'Four video consultations a year', ar: 'أربع استشارات بالفيديو في السنة' },
    description: {
      en: 'A doctor goes through your readings with you and adjusts your treatment.',
      ar: 'يراجع الطبيب قراءاتك معك ويعدّل علاجك عند الحاجة.',
    },
    icon: 'video',
  },
  {
    title: { en: 'Medicine brought to you', ar: 'توصيل الأدوية إليك' },
    description: {
      en: 'The first delivery comes by itself. After that, you order your medicines again each month.',
      ar: 'تصلك أدويتك تلقائيًا في المرة الأولى، ثم تعيد طلبها كل شهر.',
    },
    icon: 'pill',
  },
  {
    title: { en: 'Lab tests at home', ar: 'فحوصات مخبرية في المنزل' },
    description: {
      en: 'A nurse takes the samples before each consultation.',
      ar: 'تأخذ الممرضة العينات قبل كل استشارة.',
    },
    icon: 'test-tube',
  },
];

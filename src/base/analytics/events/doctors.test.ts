/*
 * Checks the events of searching for doctors, browsing their lists, pressing their cards and using
 * a doctor's page. The fixtures come first and one table for `checkEvents` uses them all. The
 * three card senders get the same doctor and mostly the same clinic record, which holds the fields
 * of both naming schemes with different values, so the expected result reveals which names a
 * sender has read. Cases that differ slightly spread a common expectation and override the fields
 * that change.
 */
import { checkEvents, type EventCase } from '../../../../testing/events';
import {
  analyticsDoctorCardClickListing,
  analyticsDoctorClick,
  analyticsDoctorClickEvent,
} from './doctorCards';
import * as details from './doctorDetails';
import * as lists from './doctors';
import { analyticsSearchEvent, analyticsSearchNoResultFound } from './search';

/**
 * The category that most of these events add by themselves. It is spread into the expectations and
 * stays out of nearly all inputs.
 */
const businessLine = { pellio_category: 'doctor consult' };

/**
 * The first entry of `facility` becomes the reported clinic name, and `specialization` is reported
 * as `speciality`. Both consultation modes are present, so both flags are expected as the text
 * 'true', and a slot time may be reported for either mode.
 */
const doctor = {
  name: 'Dr. Noor',
  specialization: 'Cardiology',
  facility: ['Marina Clinic'],
  consultation: ['online', 'offline'],
};
/**
 * Late enough in UTC that the expected market time, four hours ahead, falls on the next day:
 * 2026-03-06 01:00:00. A sender that left out the conversion would get both the date and the hour
 * wrong.
 */
const start = '2026-03-05T21:00:00Z';
/**
 * `analyticsDoctorClick` reads `qmxId` and tries `distance` before `distanceInKm`, so it reports
 * 'q1' and 2. The other two senders read `id` and `distanceInKm` and report 'i1' and 3. The types
 * differ too: 'CLINIC' gives 'clinic_lt' and 'Hospital' gives 'hospital'. Both online slots start
 * at the same moment, so a difference in the reported time comes from the formatting alone. There
 * is no offline slot under either name.
 */
const facilityRecord = {
  qmxId: 'q1',
  id: 'i1',
  distance: 2,
  distanceInKm: 3,
  facilityType: 'CLINIC',
  clinicType: 'Hospital',
  availableOnlineSlot: { startTime: start },
  onlineSlot: { startTime: '2026-03-05T21:00:00Z' },
};
/**
 * The result of `analyticsDoctorClick` for the kind 'Online', which is translated to 'video card'.
 * A kind without a translation, such as 'doctor card', is reported unchanged, so the cases that
 * use it override `selection`. The record in the search format is expected to give exactly these
 * fields as well, which proves the fallback to the second name of each field.
 */
const cardFields = {
  screen_name: 'list',
  page_id: 'q1',
  page_type: 'listing page',
  speciality: 'Cardiology',
  selection: 'video card',
  section_name: 'my doctors',
  doctor_name: 'Dr. Noor',
  referrer_page: 'home',
  distance: 2,
  facility_name: 'Marina Clinic',
  facility_type: 'clinic_lt',
  // The doctor offers this mode, but has no slot.
  earliest_inperson_slot_availability: '',
  earliest_video_slot_availability: '2026-03-06 01:00:00',
  consultation_inperson: 'true',
  consultation_video: 'true',
  ...businessLine,
};

/**
 * The keys are the argument names of the card senders. `kind` is left out because each case adds
 * its own.
 */
const pressedCard = {
  doctor,
  facilities: [facilityRecord],
  screenName: 'list',
  pageType: 'listing page',
  section: 'my doctors',
  referrer: 'home',
};

/**
 * Without a referrer, the event reports the module in lower case as the category and null as the
 * referrer. The second case adds the referrer 'search', and the category is then 'doctor consult'
 * although the module is the same.
 */
const speciality = {
  module: 'ZEKO',
  screenName: 'home',
  pageType: 'homepage',
  speciality: 'Cardiology',
  section: 'top',
};

/**
 * Builds the same case for both clinic events, which differ in name alone. The type of `act` is
 * borrowed from one sender and fits the other, because `facilityEvent` creates both. The screen
 * name and the mode go in with capitals and are expected in lower case, while the doctor's name
 * keeps its capitals.
 */
const facilityCase = (event: string, act: typeof details.analyticsSelectFacility): EventCase => [
  () =>
    act({
      screenName: 'Dr. Noor',
      pageId: 'd1',
      speciality: 'Cardiology',
      mode: 'Video Consultation',
      doctor: 'Dr. Noor',
      facility: 'Marina',
      facilityType: 'clinic_lt',
    }),
  event,
  {
    screen_name: 'dr. noor',
    page_type: 'doctor details page',
    page_id: 'd1',
    speciality: 'Cardiology',
    appointment_mode: 'video consultation',
    doctor_name: 'Dr. Noor',
    facility_name: 'Marina',
    facility_type: 'clinic_lt',
    ...businessLine,
  },
];

// Several cases pin down defaults and conversions. A search without a type is reported as 'doctor
// consult'. A filter that is switched off gives 'disabled', with its category and value in lower
// case, whereas the sort option keeps its capitals. In the list of a speciality, the distance 3
// becomes '3.0 kms'. A card pressed without any data still sends an event, with the clinic type
// 'hospital' and both consultation flags as the text 'false'. An empty referrer on the doctor's
// page becomes null.
checkEvents({
  'the user searches without a search type': [
    () =>
      analyticsSearchEvent({
        term: 'heart',
        source: 'search bar',
        selection: 'Cardiology',
        category: 'speciality',
        screenName: 'search',
      }),
    'search',
    {
      search_term: 'heart',
      source_of_search: 'search bar',
      search_category: 'speciality',
      search_selection: 'Cardiology',
      search_type: 'doctor consult',
      screen_name: 'search',
    },
  ],
  'a search finds nothing': [
    () => analyticsSearchNoResultFound('xyz', 'doctor consult'),
    'search_no_result_found',
    { search_term: 'xyz', search_type: 'doctor consult' },
  ],
  'the user presses a speciality on the home page': [
    () => lists.analyticsSpecialityClick(speciality),
    'doctor_speciality_click',
    {
      screen_name: 'home',
      page_type: 'homepage',
      pellio_category: 'zeko',
      speciality: 'Cardiology',
      section_name: 'top',
      referrer_page: null,
    },
  ],
  'the user presses a speciality on the home page, with a referrer': [
    () => lists.analyticsSpecialityClick({ ...speciality, referrer: 'search' }),
    'doctor_speciality_click',
    {
      screen_name: 'home',
      page_type: 'homepage',
      ...businessLine,
      speciality: 'Cardiology',
      section_name: 'top',
      referrer_page: 'search',
    },
  ],
  'the user presses a clinic': [
    () =>
      lists.analyticsFacilityClick({ screen_name: 'clinics', facility_name: 'Marina', facility_id: 'f1' }),
    'facility_click',
    {
      screen_name: 'clinics',
      facility_name: 'Marina',
      facility_id: 'f1',
      section_name: '',
      tab_name: '',
    },
  ],
  'the user removes a filter': [
    () =>
      lists.analyticsFilterClick({
        screenName: 'Doctors',
        pageType: 'listing page',
        category: 'Gender',
        enabled: false,
        value: 'Female',
      }),
    'filter_click',
    {
      screen_name: 'doctors',
      page_type: 'listing page',
      page_id: null,
      filter_category: 'gender',
      selection: 'disabled',
      filter_value: 'female',
      ...businessLine,
    },
  ],
  'the user sorts a list': [
    () =>
      lists.analyticsFilterSort({
        screenName: 'Doctors',
        pageType: 'listing page',
        pageId: 'p1',
        option: 'Nearest',
      }),
    'sort_by',
    { screen_name: 'doctors', page_type: 'listing page', page_id: 'p1', ...businessLine, option: 'Nearest' },
  ],
  'the user presses the banner of the quick booking': [
    () =>
      lists.analyticsBannerClick({
        name: 'Quick Booking',
        title: '',
        image: 'a.png',
        screenName: 'consultation_home_page',
        category: 'doctor consult',
      }),
    'banner_click',
    {
      screen_name: 'consultation_home_page',
      ...businessLine,
      banner_name: 'Quick Booking',
      banner_title: '',
      banner_url: 'a.png',
    },
  ],
  "the user presses a doctor's card": [
    () => analyticsDoctorClick({ ...pressedCard, kind: 'Online' }),
    'doctor_card_click',
    cardFields,
  ],
  "the user presses a doctor's card whose record comes from the search": [
    () =>
      analyticsDoctorClick({
        ...pressedCard,
        facilities: [
          { qmxId: 'q1', id: 'i1', distanceInKm: 2, clinicType: 'Clinic', onlineSlot: { startTime: start } },
        ],
        kind: 'Online',
      }),
    'doctor_card_click',
    cardFields,
  ],
  "the user presses a doctor's card among search results": [
    () => analyticsDoctorClickEvent({ ...pressedCard, kind: 'doctor card' }),
    'doctor_card_click',
    {
      ...cardFields,
      page_id: 'i1',
      selection: 'doctor card',
      // In the time zone of the device. The Swedish locale has this format.
      earliest_video_slot_availability: new Date(start).toLocaleString('sv-SE'),
      distance: 3,
      facility_type: 'hospital',
    },
  ],
  "the user presses a doctor's card in the list of a speciality": [
    () => analyticsDoctorCardClickListing({ ...pressedCard, kind: 'doctor card' }),
    'doctor_card_click',
    {
      ...cardFields,
      page_id: 'i1',
      selection: 'doctor card',
      distance: '3.0 kms',
      facility_type: 'hospital',
    },
  ],
  'the user presses a card without any data': [
    () => analyticsDoctorClickEvent(),
    'doctor_card_click',
    {
      page_id: '',
      speciality: '',
      selection: '',
      doctor_name: '',
      distance: '',
      facility_type: 'hospital',
      earliest_inperson_slot_availability: '',
      earliest_video_slot_availability: '',
      consultation_inperson: 'false',
      consultation_video: 'false',
      ...businessLine,
    },
  ],
  "the user opens a doctor's page": [
    () =>
      details.analyticsDoctorDetails({
        screenName: 'Dr. Noor',
        pageId: 'd1',
        speciality: 'Cardiology',
        doctor: 'Dr. Noor',
        referrer: '',
        inPerson: 'true',
        video: 'false',
        slots: 'no slots',
        distance: '2 kms',
        facility: 'Marina',
        facilityType: 'clinic_lt',
      }),
    'view_doctor_details',
    {
      screen_name: 'dr. noor',
      page_id: 'd1',
      page_type: 'doctor details page',
      speciality: 'Cardiology',
      doctor_name: 'Dr. Noor',
      referrer_page: null,
      consultation_inperson: 'true',
      consultation_video: 'false',
      slot_availability: 'no slots',
      distance: '2 kms',
      facility_name: 'Marina',
      facility_type: 'clinic_lt',
      ...businessLine,
    },
  ],
  "the user opens a tab of a doctor's page": [
    () => details.analyticsDoctorDetailsTabsClick('Dr. Noor', 'd1', 'Reviews'),
    'doctor_details_tabs_click',
    {
      screen_name: 'dr. noor',
      page_id: 'd1',
      page_type: 'doctor details page',
      tab_name: 'reviews',
      ...businessLine,
    },
  ],
  'the user chooses a slot': [
    () =>
      details.analyticsSlotSelection({
        screenName: 'Dr. Noor',
        pageId: 'd1',
        referrer: 'home',
        speciality: 'Cardiology',
        mode: 'Video Consultation',
        doctor: 'Dr. Noor',
        slots: 4,
        date: '2026-03-05',
        time: '09:30:00',
        facility: 'Marina',
        distance: '2 kms',
        facilityType: 'clinic_lt',
      }),
    'slot_selection',
    {
      screen_name: 'dr. noor',
      page_id: 'd1',
      page_type: 'doctor details page',
      referrer_page: 'home',
      speciality: 'Cardiology',
      appointment_mode: 'video consultation',
      doctor_name: 'Dr. Noor',
      slot_availability: 4,
      appointment_date: '2026-03-05',
      appointment_time: '09:30:00',
      facility_name: 'Marina',
      distance: '2 kms',
      facility_type: 'clinic_lt',
      ...businessLine,
    },
  ],
  'the user wants to choose another clinic': facilityCase(
    'change_facility_click',
    details.analyticsChangeFacilityClick,
  ),
  'the user chooses another clinic': facilityCase('select_facility', details.analyticsSelectFacility),
  'the user calls the call centre': [
    () => details.analyticsContactCallCenter({ page_type: 'doctor details page', doctor_name: 'Dr. Noor' }),
    'contact_call_center',
    { page_type: 'doctor details page', doctor_name: 'Dr. Noor' },
  ],
  'a guest wants to book': [
    () => details.analyticsLoginRegisterInitiation({ screenName: 'booking', referrerPage: 'home' }),
    'login_register_initiation',
    { screen_name: 'booking', referrer_page: 'home', ...businessLine },
  ],
});

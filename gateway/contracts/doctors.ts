/*
 * Describes the searches for doctors, clinics, specialities and free times: what a request has to
 * contain, and which fields of its answer the app may see. The texts for a doctor, a clinic and a
 * facet stand once and go into several rows, so a change to one of them changes several answers.
 * They are read while the tables are built and have to stay above them. The type of the required
 * fields is derived from the answers.
 */
import { clinical, withAddedFields, withDuty, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

/**
 * The requests with this constant spell the longitude `long`, while those under
 * `/consultation/api` spell it `lon`, as in `paging`. The two can't replace each other.
 */
const position = 'lat long';
const paging = 'lat lon q? pageSize page includeFacets includeDoctors';

/**
 * `q` has two forms here: a plain field in the searches, and a record with `doctorHisId` and
 * `startTime` in the requests for slots. `GET /api/doctor-service/v1/doctors` is sent either with
 * a position or with a `patientId`.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/cms/v1/clinic': `facilityId ${position} pageSize`,
  'GET /api/doctor-service/v1/doctors': `${position} | patientId`,
  'GET /api/doctor-service/v2/doctors/facility': 'lat lon includeFacets pageSize q',
  'GET /api/cms/v1/doctor': `doctorId ${position}`,
  'GET /packages/:language/facilities': 'x-latitude x-longitude',
  'GET /consultation/api/search': 'lat lon pageSize page',
  'GET /consultation/api/speciality': paging,
  'GET /consultation/api/facility': paging,
  'GET /consultation/api/doctor/find': 'specialization appointmentMode pageSize page lat lon',
  'GET /consultation/api/instant/gp': 'lat lon kycVerified',
  'GET /consultation/api/slot': 'q{ doctorHisId startTime appointmentMode }',
  'GET /consultation/api/slot/availibility': 'q{ doctorHisId startTime }',
};

/**
 * Has no `imageUrl`, because the services don't promise one: `doctorList` and the search add it
 * separately. A slot is cut down to its `startTime` here, whereas `/consultation/api/doctor/find`
 * has its own list of fields and keeps `onlineSlot` and `offlineSlot` whole.
 */
const doctor =
  'id name specialization isFavorite doctorTenureLabel languages displayLanguages consultation facility facilityDetails[]{ id qmxId name clinicType distanceInKm onlineSlot{ startTime } offlineSlot{ startTime } }';
const facet =
  'key name priority dataType placeholder isSelected facetBuckets[]{ key displayName count isSelected }';
const noPortraits = 'Lists of doctors show no portraits.';
/**
 * `data[]` stands in both texts, so each doctor is filtered twice and the halves are merged by
 * position. From `{ id: 7, imageUrl: 'a.png', age: 50 }`, the first list keeps `id` and the second
 * `imageUrl`, while `age` is in neither and loses its value. Seven rows share this object, so a
 * field that is added here gets through in all of them.
 */
const doctorList = withAddedFields(
  `data[]{ ${doctor} } totalItems totalSearchHits resultSize facetList[]{ ${facet} }`,
  'data[]{ imageUrl }',
  noPortraits,
);

const clinic = 'id name facilityId facilityType facilityThumbnailMobile clinicType area distance doctorCount';

/**
 * A duty of the list of specialities and of the details of a doctor. The names aren't compared
 * when an answer is filtered, so another spelling gets through unnoticed.
 */
const specialityNames =
  'The specialities with special rules have exactly these names: General Medicine (الطب العام), Internal Medicine (الطب الباطني), Pediatrics (طب الأطفال), Obstetrics and Gynaecology (أمراض النساء والولادة), Dentistry (طب الأسنان) and Dietetics (التغذية العلاجية). Otherwise a man can book a gynaecologist, for example.';

/**
 * In `*{ title values mapOfValues }`, the star stands for a field of any name, so `{ language: {
 * title: 'A', id: 3 } }` keeps `language` with only its `title`. With `hasNulls`, the missing
 * `values` becomes null there, but nothing is filled in for the star itself. The languages for
 * `doctor/find` join the fields and not the extensions, because their text has a "{". Names count
 * to the letter: `instantGpAvailable` and `instantGPAvailable` are two fields.
 */
export const answerFields = {
  'GET /api/doctor-service/v1/clinics': `data[]{ ${clinic} } totalSearchHits`,
  'GET /api/doctor-service/v1/clinics/:id': `data{ ${clinic} }`,
  'GET /api/cms/v1/clinic':
    'data{ facilityDetails{ qmxId facilityAttributes{ facilityName localizedFacilityName facilityAddress localizedFacilityAddress contactDetails facilityLatitude facilityLongitude facility facilityId facilityUriPath facilityImageMobile specialityList[]{ id name display imageUrl doctorCount } } } }',
  'GET /consultation/api/search': withAddedFields(
    `data[]{ ${doctor} } totalItems totalSearchHits resultSize facetList[]{ ${facet} } doctors{ data[]{ ${doctor} } totalItems resultSize } packages{ data[]{ id name price discount countOfServicesListed imageUrl packageExpiryDate isPellioExclusive isHomeSampleCollectionAllowed } totalItems resultSize } facilities{ data[]{ id name facilityType thumbnailUrl doctorCount clinicType area distanceInKm } totalItems resultSize } specialities{ data[]{ id name display imageUrl doctorCount } totalItems resultSize } totalResultSize`,
    'data[]{ imageUrl } doctors{ data[]{ imageUrl } }',
    noPortraits,
  ),
  'GET /consultation/api/speciality': withDuty(
    doctorList,
    'The service knows the terms of `DoctorSearchQueryKeys` in the query. Otherwise filters have no effect.',
  ),
  'GET /consultation/api/facility': doctorList,
  'GET /consultation/api/doctor/find': withAddedFields(
    clinical(
      'message meta{ extension } data[]{ id name consultation specialization languages profileImageWeb facilityDetails[]{ id name facilityRegistrationNumber facilityHisId hisSystemId doctorHisId distanceInKm onlineSlot offlineSlot } }',
      'message',
    ),
    'data[]{ displayLanguages }',
    'An Arabic list shows a doctor’s languages in English.',
  ),
  'GET /consultation/api/slot': withDuty(
    'data[]{ slotId startTime endTime statusText facilityRegistrationNumber doctorHisId appointmentMode }',
    'The `statusText` of a free time is "Available", also in Arabic. With any other text, the time counts as taken.',
  ),
  'GET /consultation/api/slot/availibility':
    'anySlotAvailable facility[]{ facilityRegistrationNumber slotAvailability[]{ date availableOnlineSlots availableOfflineSlots numberOfOnlineSlots numberOfOfflineSlots } }',
  'GET /api/doctor-service/v1/specialities': withDuty(
    'data[]{ id name display imageUrl doctorCount }',
    specialityNames,
  ),
  'GET /api/doctor-service/v1/filters': '*{ title values mapOfValues }',
  'GET /api/doctor-service/v1/doctors': doctorList,
  'GET /api/doctor-service/v1/my-doctors':
    'data{ doctorList[]{ id order active doctorId patientId doctorImageUrlMobile visitType doctorName speciality } }',
  'GET /api/doctor-service/v1/doctors/by-speciality/:name': doctorList,
  'GET /api/doctor-service/v2/doctors/speciality/:name': doctorList,
  'GET /api/doctor-service/v1/doctors/by-facility/:name': doctorList,
  'GET /api/doctor-service/v2/doctors/facility': doctorList,
  'GET /api/doctor-service/v1/doctor': 'resourceType entry[]{ resource }',
  'GET /api/cms/v1/doctor': withDuty(
    withAddedFields(
      'data{ message doctorDetails{ attributes{ title fullName primarySpeciality consultationType isFavorite doctorTenureLabel languages{ languagess{ languageData[]{ languageAttributes{ name } } } } profileImageMobile nextAvailableAt introductionLabel introductionText qualificationsLabel qualificationsText specializationLabel specializationText servicesLabel servicesText blogsDetails facilityList[]{ qmxId facilityId hisId hisSystem doctorHisId facilityName facilityType clinicType area distance distanceInKM facilityThumbnailMobile facilityLat facilityLong contact nextAvailableAt } } } }',
      'data{ doctorDetails{ attributes{ doctorVideoLinkMobile doctorVideoThumbnailForMobile } } }',
      'The app can’t show the video in which a doctor introduces themselves.',
    ),
    specialityNames,
  ),
  'POST /api/doctor-service/v1/doctors/:id/favorite': 'message',
  'DELETE /api/doctor-service/v1/doctors/:id/favorite': 'message',
  // We chose the fields of this answer ourselves.
  'GET /packages/:language/facilities':
    'data[]{ id name facility_type image timing address distance mobileLink }',
  'GET /api/cms/v1/instant-gp':
    'data{ instantGPInfoScreen[]{ imageNative title body } instantGPInfoScreenMessages }',
  'GET /consultation/api/instant/gp': withDuty(
    'instantGpAvailable instantGPAvailable instantGPDoctor data[]{ id name specialization availableOnlineSlot facilityDetails[]{ id name facilityHisId hisSystemId onlineSlot } }',
    '`data` contains only doctors who can be booked, the earliest first: if a time was taken, the app offers the first of them, even if `instantGpAvailable` is false.',
  ),
} satisfies AnswerFields;

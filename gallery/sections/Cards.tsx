/*
 * Shows the cards for people, clinics, announcements and medical records with made-up data. Small
 * builders wrap plain values in the nested FHIR shapes that the cards take, and the page then
 * passes the same few patients and texts to several cards to bring out their variants. Most
 * callbacks do nothing. The exceptions are the selectable records, which share a selection held in
 * Records, and the popup, which OpenableExample opens and closes.
 */
import type { Extension, Patient } from 'fhir/r4';
import { useState } from 'react';
import { Text } from 'react-native';
import { AnnouncementCard } from '@/components/cards/AnnouncementCard';
import { CompleteProfilePopup } from '@/components/cards/CompleteProfilePopup';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { MemberCard } from '@/components/cards/MemberCard';
import { MyRecordPersonalCard, type RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import { SelectFacilityCard } from '@/components/cards/SelectFacilityCard';
import { UserCard } from '@/components/cards/UserCard';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { samplePhoto, sampleText, sampleSvg } from '../samples';

const noop = () => {};

/**
 * Writes each key and value as a FHIR extension, with the key as its url. { status: 'verified' }
 * becomes [{ url: 'status', valueString: 'verified' }], and an empty object gives an empty list.
 * The keys must be spelled as the cards look them up, as in relationShip, because a Record of
 * strings lets a misspelt key through the type check.
 */
const extensions = (values: Record<string, string>): Extension[] =>
  Object.entries(values).map(([url, valueString]) => ({ url, valueString }));

/**
 * Builds a patient inside a resource wrapper, with the whole name in one text and no separate
 * given or family name. Without hasPhoto the photo stays undefined instead of becoming an empty
 * list. The birth date is the same for every sample patient.
 */
const createPatient = (
  name: string,
  values: Record<string, string>,
  hasPhoto = false,
): { resource: Patient } => ({
  resource: {
    resourceType: 'Patient',
    name: [{ text: name }],
    birthDate: '1987-03-09',
    photo: hasPhoto ? [{ url: samplePhoto }] : undefined,
    extension: extensions(values),
  },
});

/**
 * The name and the logo travel in the coding list: the name as the code of the first entry, the
 * logo as the display of the second. Keep that order and those two fields when changing the
 * sample. The start time carries its offset, so 10:30 at +04:00 is 06:30 UTC wherever the page
 * runs.
 */
const createRecord = (id: string, name: string, logo: string): RecordEntry => ({
  resource: {
    id,
    type: [
      {
        text: sampleText('Consultation summary', 'ملخص الاستشارة'),
        coding: [{ code: name }, { display: logo }],
      },
    ],
    period: { start: '2026-03-05T10:30:00+04:00' },
  },
});

/**
 * Holds one selection for two cards, so that choosing in one can affect the other. It is a
 * component of its own because the selection needs state, which the rest of the page does without.
 */
function Records() {
  const records = [
    createRecord('1', sampleText('Cardiology', 'أمراض القلب'), sampleSvg),
    createRecord(
      '2',
      sampleText(
        'Obstetrics and gynaecology outpatient visit',
        'زيارة العيادات الخارجية لأمراض النساء والولادة',
      ),
      samplePhoto,
    ),
  ];
  // Begins with the first record selected, to show both looks side by side. The slice counts only
  // on the first render. The records are built anew on each render, so a selected object may
  // differ from the listed one while their ids, 1 and 2, still agree.
  const [selectedRecords, setSelectedRecords] = useState(records.slice(0, 1));
  return records.map(item => (
    <MyRecordPersonalCard
      key={item.resource.id}
      item={item}
      isSelectRecord
      selectedRecords={selectedRecords}
      setSelectedRecords={setSelectedRecords}
      onAttachmentClick={noop}
    />
  ));
}

export default function Cards() {
  // The patient without obstacles: verified, with a photo and no initials.
  const sara = createPatient(
    sampleText('Sara Al Mansoori', 'سارة المنصوري'),
    { status: 'verified', relationShip: sampleText('Daughter', 'ابنة') },
    true,
  );
  // The opposite case: a long name, an incomplete profile, initials in place of a photo and a
  // message about the expired ID. The same patient serves UserCard and MemberCard, so a change
  // here shows in both.
  const longNamePatient = createPatient(
    sampleText('Abdulrahman Mohammed Khalifa Al Mansoori', 'عبد الرحمن محمد خليفة المنصوري'),
    {
      status: 'incomplete profile',
      relationShip: sampleText('Father-in-law', 'والد الزوج'),
      nameInitials: sampleText('AM', 'ع م'),
      Emirates_Id_Expired_Msg: sampleText(
        'The Emirates ID expired on 1 March 2026.',
        'انتهت صلاحية الهوية الإماراتية في 1 مارس 2026.',
      ),
    },
  );
  const callUs = sampleText(
    'This profile is under review. Please contact our call centre to book.',
    'هذا الملف قيد المراجعة. يرجى التواصل مع مركز الاتصال للحجز.',
  );
  const expiredMessage = sampleText('Your Emirates ID has expired.', 'انتهت صلاحية هويتك الإماراتية.');
  // Shared by both short SelectFacilityCard examples, which add a distance and, in the second, the
  // selected mark. The long example leaves it out and passes a facilityName instead, with no
  // picture or distance.
  const clinic = {
    facilityThumbnailMobile: [samplePhoto],
    name: sampleText('Pellio Clinic, Jumeirah', 'عيادة بيليو، جميرا'),
  };
  // Holds both languages itself instead of going through sampleText, so the choice between en and
  // ar is left to the card. Only the first example adds dismissable. Both get onClose, which makes
  // that flag the sole difference between them.
  const announcement = {
    Icon: samplePhoto,
    text: {
      en: 'Our pharmacies close early today. What you order now comes tomorrow.',
      ar: 'تغلق صيدلياتنا مبكرًا اليوم. ما تطلبه الآن يصلك غدًا.',
    },
  };
  // The MemberCard list can use the index as key because its two patients never change places. The
  // ExpandableCard list turns its boolean into a string, since React's key type takes no booleans.
  return (
    <>
      <Example name="AnnouncementCard, to be closed, and to stay">
        <AnnouncementCard announcement={{ ...announcement, dismissable: true }} onClose={noop} />
        <AnnouncementCard announcement={announcement} onClose={noop} />
      </Example>
      <Example name="SelectFacilityCard">
        <SelectFacilityCard item={{ ...clinic, distance: 3.2 }} onSelectRow={noop} />
        <SelectFacilityCard item={{ ...clinic, distance: 12, selected: true }} onSelectRow={noop} />
      </Example>
      <Example name="SelectFacilityCard, long text, without picture and distance">
        <SelectFacilityCard
          item={{
            facilityName: sampleText(
              'Pellio Specialised Hospital for Women, Children and Rehabilitation, Mohammed bin Zayed City',
              'مستشفى بيليو التخصصي للنساء والأطفال وإعادة التأهيل في مدينة محمد بن زايد بأبوظبي',
            ),
          }}
          onSelectRow={noop}
        />
      </Example>
      <Example name="UserCard">
        <UserCard selectedProfile={sara} isChangeProfile onClick={noop} />
      </Example>
      <Example name="UserCard without photo and initials">
        <UserCard selectedProfile={createPatient(sampleText('Omar Hassan', 'عمر حسن'), {})} isChangeProfile />
      </Example>
      <Example name="UserCard that can't book">
        <UserCard selectedProfile={longNamePatient} profileStatusMsg={callUs} />
        <UserCard
          selectedProfile={longNamePatient}
          idExpired
          strWarningMessage={expiredMessage}
          isChangeProfile
        />
        <UserCard selectedProfile={sara} idExpired strWarningMessage={expiredMessage} warningHighlited />
      </Example>
      <Example name="MemberCard">
        {[sara, longNamePatient].map((item, index) => (
          <MemberCard key={index} item={item} onDetailClick={noop} onPressEdit={noop} onPressRemove={noop} />
        ))}
      </Example>
      <Example name="ExpandableCard">
        {[true, false].map(isOpen => (
          <ExpandableCard
            key={String(isOpen)}
            title={sampleText('Blood test', 'فحص الدم')}
            text={sampleText('What to do before', 'ما يلزم قبله')}
            shouldExpandCard={isOpen}
          >
            <Text>
              {sampleText('Please don’t eat for eight hours.', 'يرجى الامتناع عن الطعام ثماني ساعات.')}
            </Text>
          </ExpandableCard>
        ))}
      </Example>
      <Example name="MyRecordPersonalCard">
        <MyRecordPersonalCard
          item={createRecord('3', sampleText('Laboratory', 'المختبر'), '')}
          isPersonal
          onAttachmentClick={noop}
        />
      </Example>
      <Example name="MyRecordPersonalCard to select">
        <Records />
      </Example>
      <OpenableExample name="CompleteProfilePopup">
        {(isOpen, close) => (
          <CompleteProfilePopup
            isvisible={isOpen}
            onClose={close}
            onPressSubmit={close}
            onPressSkip={close}
          />
        )}
      </OpenableExample>
    </>
  );
}

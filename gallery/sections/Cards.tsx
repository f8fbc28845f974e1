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
import { Opener } from '../Opener';
import { photo, say, vector } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

const extensions = (values: Record<string, string>): Extension[] =>
  Object.entries(values).map(([url, valueString]) => ({ url, valueString }));

const person = (name: string, values: Record<string, string>, hasPhoto = false): { resource: Patient } => ({
  resource: {
    resourceType: 'Patient',
    name: [{ text: name }],
    birthDate: '1987-03-09',
    photo: hasPhoto ? [{ url: photo }] : undefined,
    extension: extensions(values),
  },
});

const record = (id: string, name: string, logo: string): RecordEntry => ({
  resource: {
    id,
    type: [
      { text: say('Consultation summary', 'ملخص الاستشارة'), coding: [{ code: name }, { display: logo }] },
    ],
    period: { start: '2026-03-05T10:30:00+04:00' },
  },
});

function Records() {
  const records = [
    record('1', say('Cardiology', 'أمراض القلب'), vector),
    record(
      '2',
      say('Obstetrics and gynaecology outpatient visit', 'زيارة العيادات الخارجية لأمراض النساء والولادة'),
      photo,
    ),
  ];
  const [chosen, setChosen] = useState(records.slice(0, 1));
  return records.map(item => (
    <MyRecordPersonalCard
      key={item.resource.id}
      item={item}
      isSelectRecord
      selectedRecords={chosen}
      setSelectedRecords={setChosen}
      onAttachmentClick={nothing}
    />
  ));
}

export default function Cards() {
  const sara = person(
    say('Sara Al Mansoori', 'سارة المنصوري'),
    { status: 'verified', relationShip: say('Daughter', 'ابنة') },
    true,
  );
  const long = person(say('Abdulrahman Mohammed Khalifa Al Mansoori', 'عبد الرحمن محمد خليفة المنصوري'), {
    status: 'incomplete profile',
    relationShip: say('Father-in-law', 'والد الزوج'),
    nameInitials: say('AM', 'ع م'),
    Emirates_Id_Expired_Msg: say(
      'The Emirates ID expired on 1 March 2026.',
      'انتهت صلاحية الهوية الإماراتية في 1 مارس 2026.',
    ),
  });
  const callUs = say(
    'This profile is under review. Please contact our call centre to book.',
    'هذا الملف قيد المراجعة. يرجى التواصل مع مركز الاتصال للحجز.',
  );
  const expired = say('Your Emirates ID has expired.', 'انتهت صلاحية هويتك الإماراتية.');
  const clinic = {
    facilityThumbnailMobile: [photo],
    name: say('Pellio Clinic, Jumeirah', 'عيادة بيليو، جميرا'),
  };
  const closing = {
    Icon: photo,
    text: {
      en: 'Our pharmacies close early today. What you order now comes tomorrow.',
      ar: 'تغلق صيدلياتنا مبكرًا اليوم. ما تطلبه الآن يصلك غدًا.',
    },
  };
  return (
    <>
      <Specimen name="AnnouncementCard, to be closed, and to stay">
        <AnnouncementCard announcement={{ ...closing, dismissable: true }} onClose={nothing} />
        <AnnouncementCard announcement={closing} onClose={nothing} />
      </Specimen>
      <Specimen name="SelectFacilityCard">
        <SelectFacilityCard item={{ ...clinic, distance: 3.2 }} onSelectRow={nothing} />
        <SelectFacilityCard item={{ ...clinic, distance: 12, selected: true }} onSelectRow={nothing} />
      </Specimen>
      <Specimen name="SelectFacilityCard, long text, without picture and distance">
        <SelectFacilityCard
          item={{
            facilityName: say(
              'Pellio Specialised Hospital for Women, Children and Rehabilitation, Mohammed bin Zayed City',
              'مستشفى بيليو التخصصي للنساء والأطفال وإعادة التأهيل في مدينة محمد بن زايد بأبوظبي',
            ),
          }}
          onSelectRow={nothing}
        />
      </Specimen>
      <Specimen name="UserCard">
        <UserCard selectedProfile={sara} isChangeProfile onClick={nothing} />
      </Specimen>
      <Specimen name="UserCard without photo and initials">
        <UserCard selectedProfile={person(say('Omar Hassan', 'عمر حسن'), {})} isChangeProfile />
      </Specimen>
      <Specimen name="UserCard that can't book">
        <UserCard selectedProfile={long} profileStatusMsg={callUs} />
        <UserCard selectedProfile={long} idExpired strWarningMessage={expired} isChangeProfile />
        <UserCard selectedProfile={sara} idExpired strWarningMessage={expired} warningHighlited />
      </Specimen>
      <Specimen name="MemberCard">
        {[sara, long].map((item, index) => (
          <MemberCard
            key={index}
            item={item}
            onDetailClick={nothing}
            onPressEdit={nothing}
            onPressRemove={nothing}
          />
        ))}
      </Specimen>
      <Specimen name="ExpandableCard">
        {[true, false].map(isOpen => (
          <ExpandableCard
            key={String(isOpen)}
            title={say('Blood test', 'فحص الدم')}
            text={say('What to do before', 'ما يلزم قبله')}
            shouldExpandCard={isOpen}
          >
            <Text>{say('Please don’t eat for eight hours.', 'يرجى الامتناع عن الطعام ثماني ساعات.')}</Text>
          </ExpandableCard>
        ))}
      </Specimen>
      <Specimen name="MyRecordPersonalCard">
        <MyRecordPersonalCard
          item={record('3', say('Laboratory', 'المختبر'), '')}
          isPersonal
          onAttachmentClick={nothing}
        />
      </Specimen>
      <Specimen name="MyRecordPersonalCard to select">
        <Records />
      </Specimen>
      <Opener name="CompleteProfilePopup">
        {(isOpen, close) => (
          <CompleteProfilePopup
            isvisible={isOpen}
            onClose={close}
            onPressSubmit={close}
            onPressSkip={close}
          />
        )}
      </Opener>
    </>
  );
}

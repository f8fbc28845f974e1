import { use } from 'react';
import { featureTexts } from '@/app/start/texts/features';
import { loadTexts } from '@/base/texts/textBundles';
import { DoctorFilterModalDynamic } from '@/components/filters/DoctorFilterModalDynamic';
import type { Facet } from '@/components/filters/facets';
import { FilterButton } from '@/components/filters/FilterButton';
import type { FilterList } from '@/components/filters/keyedFilters';
import { DoctorFilterModal, MyDoctorFilter } from '@/components/filters/KeyedFilterSheet';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { WithState } from '../WithState';

const clinics = {
  title: 'Clinic',
  values: ['Pellio Hospital Downtown', 'Pellio Clinic Dubai Marina', 'Pellio Clinic Al Majaz'],
  mapOfValues: [
    { name: 'Pellio Hospital Downtown', facilityType: 'Hospitals' },
    { name: 'Pellio Clinic Dubai Marina', facilityType: 'Clinics' },
    { name: 'Pellio Clinic Al Majaz', facilityType: 'Clinics' },
  ],
};
const commonSections: FilterList = {
  '2_speciality': {
    title: 'Speciality',
    values: ['General Medicine', 'Pediatrics', 'Dermatology', 'Cardiology', 'ENT', 'Neurology', 'Dentistry'],
  },
  '4_facilityType': { title: 'Type of clinic', values: ['Clinics', 'Hospitals'] },
};
const allDoctorsList: FilterList = {
  ...commonSections,
  '1_sortBy': { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  '5_facility': clinics,
};
const clinicList: FilterList = {
  sortBy: { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  gender: { title: 'Doctor', values: ['Female', 'Male'] },
  facility: clinics,
};
const myDoctorsList: FilterList = { ...commonSections, '5_FacilityNames': clinics };

const bucket = (key: string, count: number) => ({ key, displayName: key, count });
const facets: Facet[] = [
  {
    key: 'gender',
    name: 'Doctor',
    priority: 1,
    dataType: 'single_select',
    facetBuckets: [bucket('Female', 8), bucket('Male', 5)],
  },
  {
    key: 'language',
    name: 'Language',
    priority: 2,
    dataType: 'multi_select',
    placeholder: 'Search languages',
    facetBuckets: ['Arabic', 'English', 'French', 'German', 'Hindi', 'Malayalam', 'Urdu'].map(bucket),
  },
];

const texts = loadTexts([featureTexts['features/booking/texts']!]);

function Filters() {
  use(texts);
  return (
    <>
      <Example name="FilterButton">
        <FilterButton selectedCount={2} onPress={() => {}} />
      </Example>
      <OpenableExample name="DoctorFilterModalDynamic">
        {(isOpen, close) => (
          <WithState initial={facets}>
            {(list, setValue) => (
              <DoctorFilterModalDynamic
                visible={isOpen}
                onClose={close}
                filterList={list}
                setMainFilterData={setValue}
                clearFilter={() => setValue(facets)}
                filterCount={13}
                isLoading={false}
                screen_name="gallery"
                page_type="gallery"
              />
            )}
          </WithState>
        )}
      </OpenableExample>
      {Object.entries({ 'of all doctors': allDoctorsList, 'of a clinic': clinicList }).map(
        ([name, filterList]) => (
          <OpenableExample key={name} name={`DoctorFilterModal ${name}`}>
            {(isOpen, close) => (
              <DoctorFilterModal
                visible={isOpen}
                filterList={filterList}
                onPressSubmitFilter={(_, count) => count > 0 && close()}
                onClose={close}
              />
            )}
          </OpenableExample>
        ),
      )}
      <OpenableExample name="MyDoctorFilter">
        {(isOpen, close) => (
          <MyDoctorFilter
            visible={isOpen}
            filterList={myDoctorsList}
            onPressSubmitFilter={(_, count) => count > 0 && close()}
            onClose={close}
          />
        )}
      </OpenableExample>
    </>
  );
}

export default Filters;

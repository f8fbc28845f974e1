import { use } from 'react';
import { featureTexts } from '@/app/start/texts/features';
import { loadTexts } from '@/base/texts/rooms';
import type { Facet } from '@/components/filters/facets';
import { DoctorFilterModalDynamic } from '@/components/filters/DoctorFilterModalDynamic';
import { FilterButton } from '@/components/filters/FilterButton';
import { DoctorFilterModal, MyDoctorFilter } from '@/components/filters/KeyedFilterSheet';
import type { FilterList } from '@/components/filters/keyedFilters';
import { Kept } from '../Kept';
import { Opener } from '../Opener';
import { Specimen } from '../Specimen';

const clinics = {
  title: 'Clinic',
  values: ['Pellio Hospital Downtown', 'Pellio Clinic Dubai Marina', 'Pellio Clinic Al Majaz'],
  mapOfValues: [
    { name: 'Pellio Hospital Downtown', facilityType: 'Hospitals' },
    { name: 'Pellio Clinic Dubai Marina', facilityType: 'Clinics' },
    { name: 'Pellio Clinic Al Majaz', facilityType: 'Clinics' },
  ],
};
const common: FilterList = {
  '2_speciality': {
    title: 'Speciality',
    values: ['General Medicine', 'Pediatrics', 'Dermatology', 'Cardiology', 'ENT', 'Neurology', 'Dentistry'],
  },
  '4_facilityType': { title: 'Type of clinic', values: ['Clinics', 'Hospitals'] },
};
const all: FilterList = {
  ...common,
  '1_sortBy': { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  '5_facility': clinics,
};
const ofClinic: FilterList = {
  sortBy: { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  gender: { title: 'Doctor', values: ['Female', 'Male'] },
  facility: clinics,
};
const own: FilterList = { ...common, '5_FacilityNames': clinics };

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
      <Specimen name="FilterButton">
        <FilterButton chosen={2} onPress={() => {}} />
      </Specimen>
      <Opener name="DoctorFilterModalDynamic">
        {(isOpen, close) => (
          <Kept initial={facets}>
            {(list, keep) => (
              <DoctorFilterModalDynamic
                visible={isOpen}
                onClose={close}
                filterList={list}
                setMainFilterData={keep}
                clearFilter={() => keep(facets)}
                filterCount={13}
                isLoading={false}
                screen_name="gallery"
                page_type="gallery"
              />
            )}
          </Kept>
        )}
      </Opener>
      {Object.entries({ 'of all doctors': all, 'of a clinic': ofClinic }).map(([name, filterList]) => (
        <Opener key={name} name={`DoctorFilterModal ${name}`}>
          {(isOpen, close) => (
            <DoctorFilterModal
              visible={isOpen}
              filterList={filterList}
              onPressSubmitFilter={(_, count) => count > 0 && close()}
              onClose={close}
            />
          )}
        </Opener>
      ))}
      <Opener name="MyDoctorFilter">
        {(isOpen, close) => (
          <MyDoctorFilter
            visible={isOpen}
            filterList={own}
            onPressSubmitFilter={(_, count) => count > 0 && close()}
            onClose={close}
          />
        )}
      </Opener>
    </>
  );
}

export default Filters;

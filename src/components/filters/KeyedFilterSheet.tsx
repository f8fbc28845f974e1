import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { FilterCard } from './FilterCard';
import { FilterSheet } from './FilterSheet';
import {
  countSectionValues,
  makeParamString,
  allDoctorsRules,
  clinicRules,
  myDoctorsRules,
  toggleValue,
  createSections,
  type FilterList,
} from './keyedFilters';

interface Props {
  visible: boolean;
  filterList: FilterList;
  /** Called with the parameters of the request and the number of selected values. The caller closes the sheet. */
  onPressSubmitFilter: (params: Record<string, string>, count: number) => void;
  onClose: () => void;
}

interface Preselected {
  selectedFacility?: string;
  selectedSpeciality?: string;
}

/**
 * The filters of a list of doctors. The keys of its sections say which rules apply.
 *
 * @public
 */
export const DoctorFilterModal = ({ selectedFacility, selectedSpeciality, ...rest }: Props & Preselected) => (
  <KeyedFilterSheet
    {...rest}
    rules={'sortBy' in rest.filterList ? clinicRules : allDoctorsRules}
    preselected={[selectedFacility, selectedSpeciality]}
  />
);

/** The filters of the list "My doctors". */
export const MyDoctorFilter = (props: Props) => <KeyedFilterSheet {...props} rules={myDoctorsRules} />;

interface SheetProps extends Props {
  rules: typeof allDoctorsRules;
  preselected?: (string | undefined)[];
}

function KeyedFilterSheet({ visible, filterList, rules, preselected, ...rest }: SheetProps) {
  const t = useText();
  const getInitialSections = () => createSections(filterList, rules, preselected);
  const [sections, setSections] = useState(getInitialSections);
  const [lastFilterList, setLastFilterList] = useState(filterList);
  // If the sheet is closed without applying, the selection goes back to this state.
  const [appliedSections, setAppliedSections] = useState(sections);
  const [wasVisible, setWasVisible] = useState(visible);
  const reset = () => {
    setSections(getInitialSections());
    setAppliedSections(getInitialSections());
  };
  if (filterList !== lastFilterList) {
    setLastFilterList(filterList);
    reset();
  }
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setAppliedSections(sections);
  }

  const count = countSectionValues(sections);
  return (
    <FilterSheet
      visible={visible}
      onClose={() => {
        setSections(appliedSections);
        rest.onClose();
      }}
      sections={sections.map(section => ({
        key: section.key,
        title: section.title,
        content: (
          <FilterCard
            section={section}
            onPress={value => setSections(toggleValue(sections, value, filterList, rules))}
            isCut={!rules.isMyDoctors}
          />
        ),
      }))}
      canApply={count > 0}
      applyTitle={t('DoctorFilter.txtShowResults')}
      onApply={() => rest.onPressSubmitFilter(makeParamString(sections, filterList, rules), count)}
      onClear={() => {
        reset();
        rest.onPressSubmitFilter({}, 0);
      }}
    />
  );
}

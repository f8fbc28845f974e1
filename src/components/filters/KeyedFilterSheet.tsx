import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { FilterSheet } from './FilterSheet';
import { FilterCard } from './FilterCard';
import {
  countValues,
  makeParamString,
  ofAllDoctors,
  ofClinic,
  ofOwnDoctors,
  pressValue,
  toSections,
  type FilterList,
} from './keyedFilters';

interface Props {
  visible: boolean;
  filterList: FilterList;
  /** Gets the parameters of the request and the number of chosen values. The owner closes the sheet. */
  onPressSubmitFilter: (params: Record<string, string>, count: number) => void;
  onClose: () => void;
}

interface Preselected {
  selectedFacility?: string;
  selectedSpeciality?: string;
}

/**
 * Narrows a list of doctors. The names of its sections say by which rules.
 *
 * @public
 */
export const DoctorFilterModal = ({
  selectedFacility,
  selectedSpeciality,
  ...given
}: Props & Preselected) => (
  <KeyedFilterSheet
    {...given}
    kind={'sortBy' in given.filterList ? ofClinic : ofAllDoctors}
    preselected={[selectedFacility, selectedSpeciality]}
  />
);

/** Narrows the list of one's own doctors. */
export const MyDoctorFilter = (given: Props) => <KeyedFilterSheet {...given} kind={ofOwnDoctors} />;

interface SheetProps extends Props {
  kind: typeof ofAllDoctors;
  preselected?: (string | undefined)[];
}

function KeyedFilterSheet({ visible, filterList, kind, preselected, ...given }: SheetProps) {
  const t = useText();
  const fresh = () => toSections(filterList, kind, preselected);
  const [sections, setSections] = useState(fresh);
  const [builtFrom, setBuiltFrom] = useState(filterList);
  // What was chosen since the sheet opened counts only when it is applied.
  const [atOpening, setAtOpening] = useState(sections);
  const [wasVisible, setWasVisible] = useState(visible);
  const reset = () => {
    setSections(fresh());
    setAtOpening(fresh());
  };
  if (filterList !== builtFrom) {
    setBuiltFrom(filterList);
    reset();
  }
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setAtOpening(sections);
  }

  const count = countValues(sections);
  return (
    <FilterSheet
      visible={visible}
      onClose={() => {
        setSections(atOpening);
        given.onClose();
      }}
      sections={sections.map(section => ({
        key: section.key,
        title: section.title,
        content: (
          <FilterCard
            section={section}
            onPress={value => setSections(pressValue(sections, value, filterList, kind))}
            isCut={!kind.isOfOwnDoctors}
          />
        ),
      }))}
      canApply={count > 0}
      applyTitle={t('DoctorFilter.txtShowResults')}
      onApply={() => given.onPressSubmitFilter(makeParamString(sections, filterList, kind), count)}
      onClear={() => {
        reset();
        given.onPressSubmitFilter({}, 0);
      }}
    />
  );
}

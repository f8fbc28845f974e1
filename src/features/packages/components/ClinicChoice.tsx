import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { SearchBar } from '@/components/search/SearchBar';
import { findByName } from '@/components/sheets/searchText';
import { LiveText } from '@/components/visibility/LiveText';
import { ClinicCard } from './ClinicCard';

interface Clinic {
  id: string;
  name?: string;
  distance?: string;
}

interface Props<Item> {
  clinics: readonly Item[];
  pictureOf: (clinic: Item) => string | undefined;
  selectedClinic?: Item;
  onChoose: (clinic: Item) => void;
}

/** The clinics that offer a package, with a search. The user selects one of them. */
export function ClinicChoice<Item extends Clinic>({
  clinics,
  pictureOf,
  selectedClinic,
  onChoose,
}: Props<Item>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [searchText, setSearchText] = useState('');
  const visibleClinics = findByName(clinics, searchText, { textOf: ({ name = '' }) => name });
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {t('Services.selectClinic')}
      </Text>
      <SearchBar
        showImage
        value={searchText}
        onChangeText={setSearchText}
        placeholderText={t('Services.searchVelmoClinic')}
        customSearchContainerStyle={styles.search}
        resultCount={searchText ? visibleClinics.length : undefined}
      />
      {!visibleClinics.length && <LiveText style={styles.none}>{t('PackageDetails.noClinic')}</LiveText>}
      <RadioGroup accessibilityLabel={t('Services.selectClinic')} style={styles.clinics}>
        {visibleClinics.map(clinic => (
          <ClinicCard
            key={clinic.id}
            clinic={clinic}
            picture={pictureOf(clinic)}
            isSelected={clinic.id === selectedClinic?.id}
            onPress={() => onChoose(clinic)}
          />
        ))}
      </RadioGroup>
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.headline_bold, color: text.text_heading },
    search: { marginHorizontal: 0 },
    clinics: { gap: 12 },
    none: { ...typography.subhead_regular, color: text.text_body },
  });

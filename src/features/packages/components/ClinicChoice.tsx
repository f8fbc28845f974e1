import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { SearchBar } from '@/components/search/SearchBar';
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
  chosen?: Item;
  onChoose: (clinic: Item) => void;
}

/** Those whose name has what somebody types, in any case; all of them while that is blank. */
export function clinicsNamed<Item extends { name?: string }>(clinics: readonly Item[], typed: string) {
  const wanted = typed.trim().toLowerCase();
  return clinics.filter(({ name = '' }) => name.toLowerCase().includes(wanted));
}

/** The clinics that offer a package, with a search, to choose one. */
export function ClinicChoice<Item extends Clinic>({ clinics, pictureOf, chosen, onChoose }: Props<Item>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [typed, setTyped] = useState('');
  const shown = clinicsNamed(clinics, typed);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {t('Services.selectClinic')}
      </Text>
      <SearchBar
        showImage
        value={typed}
        onChangeText={setTyped}
        placeholderText={t('Services.searchVelmoClinic')}
        customSearchContainerStyle={styles.search}
        resultCount={typed ? shown.length : undefined}
      />
      {!shown.length && <LiveText style={styles.none}>{t('PackageDetails.noClinic')}</LiveText>}
      <RadioGroup accessibilityLabel={t('Services.selectClinic')} style={styles.clinics}>
        {shown.map(one => (
          <ClinicCard
            key={one.id}
            clinic={one}
            picture={pictureOf(one)}
            isChosen={one.id === chosen?.id}
            onPress={() => onChoose(one)}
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

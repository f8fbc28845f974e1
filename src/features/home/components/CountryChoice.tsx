import { StyleSheet, Text } from 'react-native';
import type { CountryCode } from '@/base/constants/app';
import { HomeImages } from '@/base/pictures/homeImages';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { ArabicText } from './ArabicText';
import { ChoiceTile, TileRow } from './ChoiceTile';

const countries = [
  { code: 'SA', title: 'Saudi Arabia', subtitle: 'المملكة العربية السعودية', Flag: HomeImages.KSAFLAG },
  { code: 'AE', title: 'UAE', subtitle: 'الإمارات العربية المتحدة', Flag: HomeImages.UAEFLAG },
] as const;

interface Props {
  selected: CountryCode | undefined;
  /** The selected country is being set up. */
  isWaiting: boolean;
  onChoose: (country: CountryCode) => void;
}

export function CountryChoice({ selected, isWaiting, onChoose }: Props) {
  const styles = Styles(useCustomTheme());
  return (
    <TileRow label="Country, الدولة">
      {countries.map(({ code, title, subtitle, Flag }) => (
        <ChoiceTile
          key={code}
          isSelected={selected === code}
          isWaiting={isWaiting && selected === code}
          onPress={() => onChoose(code)}
          style={styles.country}
        >
          <Flag />
          <Text style={styles.name}>{title}</Text>
          <ArabicText weight="regular" style={styles.subtitle}>
            {subtitle}
          </ArabicText>
        </ChoiceTile>
      ))}
    </TileRow>
  );
}

const Styles = ({ colors: { neutralColors: neutral }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    country: { alignItems: 'center' },
    name: { ...typography.subhead_16_bold, marginTop: 8, color: neutral._900, textAlign: 'center' },
    subtitle: { ...typography.default_12_regular, marginTop: 4, color: neutral._700, textAlign: 'center' },
  });

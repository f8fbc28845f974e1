import { StyleSheet, Text } from 'react-native';
import type { LanguageCode } from '@/base/constants/app';
import { HomeImages } from '@/base/pictures/homeImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { ArabicText } from './ArabicText';
import { ChoiceTile, TileRow } from './ChoiceTile';

const languages = [
  { code: 'en', title: 'English', icon: HomeImages.FirstAlpSVG, space: 36 },
  { code: 'ar', title: 'عربي', icon: HomeImages.ArabicSVG, space: 24 },
] as const;

interface Props {
  selected: LanguageCode | undefined;
  /** The app is switching to the selected language. */
  isWaiting: boolean;
  onChoose: (language: LanguageCode) => void;
}

export function LanguageChoice({ selected, isWaiting, onChoose }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <TileRow label="Language, اللغة">
      {languages.map(({ code, title, icon, space }) => (
        <ChoiceTile
          key={code}
          isSelected={selected === code}
          isWaiting={isWaiting && selected === code}
          onPress={() => onChoose(code)}
          style={styles.language}
        >
          <Graphic source={icon} style={{ alignSelf: 'flex-start', marginBottom: space }} />
          {code === 'ar' ? (
            <ArabicText weight="bold" style={styles.name}>
              {title}
            </ArabicText>
          ) : (
            <Text style={styles.name}>{title}</Text>
          )}
        </ChoiceTile>
      ))}
    </TileRow>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    language: { paddingHorizontal: 16 },
    name: { ...typography.subhead_bold, color: text.text_heading, textAlign: 'right' },
  });

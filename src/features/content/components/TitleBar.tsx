import { StyleSheet, Text, View } from 'react-native';
import { HIT_SLOP_LEFT_ICON } from '@/base/constants/screens';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  title?: string;
  color: string;
  hasBackButton: boolean;
}

/** The title of a page, and the back button. */
export function TitleBar({ title, color, hasBackButton }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.bar}>
      {hasBackButton && (
        <Press
          onPress={goBackOrHome}
          hitSlop={HIT_SLOP_LEFT_ICON}
          pressedOpacity={0.6}
          accessibilityLabel={t('Header.back')}
        >
          <Graphic
            source={isRTL() ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT}
            style={[styles.arrow, { tintColor: color }]}
          />
        </Press>
      )}
      <Text accessibilityRole="header" numberOfLines={2} style={[styles.title, { color }]}>
        {preventLineBreaks(title)}
      </Text>
    </View>
  );
}

const Styles = ({ typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 12 },
    arrow: { width: 24, height: 24 },
    title: { ...typography.title_bold, flex: 1 },
  });

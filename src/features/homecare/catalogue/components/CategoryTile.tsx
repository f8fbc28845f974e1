/*
 * Draws a pressable tile with a picture above a centred title of at most three lines, and leaves
 * the action to the parent.
 */
import { StyleSheet, Text } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  title: string;
  /**
   * May be missing; fastly is then called with undefined, and the picture's space keeps its height
   * of 88.
   */
  picture?: string;
  onPress: () => void;
}

/** The tile of a category of care at home. */
export function CategoryTile({ title, picture, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      style={styles.tile}
      {...renderAutomationIDs(HomecareAutomationIds.HC_EXPLORE.SUB_CATEGORY_CLICK)}
    >
      <Graphic source={fastly(picture, { height: 160 })} resizeMode="cover" style={styles.picture} />
      <Text numberOfLines={3} style={styles.title}>
        {title}
      </Text>
    </Press>
  );
}

/**
 * In a row 300 wide, a tile starts at 138 and may grow to 160. In one of 400, 46% would be 184, so
 * maxWidth holds it at 160.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { width: '46%', flexGrow: 1, maxWidth: 160, gap: 6 },
    picture: { width: '100%', height: 88, borderRadius: 8 },
    title: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
  });

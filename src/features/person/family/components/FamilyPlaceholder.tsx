import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { PlaceholderView } from '@/components/screen/PlaceholderView';

interface Props {
  image: Picture;
  title: string;
  description: string;
  /** What to do about it. */
  children: ReactNode;
}

/** Why nobody of the family stands here. */
export const FamilyPlaceholder = ({ children, ...given }: Props) => (
  <PlaceholderView {...given} theme={useTokenizedTheme()} descriptionStyle={styles.description}>
    <View style={styles.buttons}>{children}</View>
  </PlaceholderView>
);

const styles = StyleSheet.create({
  description: { width: '85%' },
  buttons: { flexDirection: 'row', gap: 12 },
});

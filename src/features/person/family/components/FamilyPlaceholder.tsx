import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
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
  <PlaceholderView
    {...given}
    theme={useTokenizedTheme()}
    descriptionStyle={styles.description}
    childrenStyle={styles.buttons}
  >
    {children}
  </PlaceholderView>
);

const styles = StyleSheet.create({
  description: { width: '85%' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 12, marginTop: 12 },
});

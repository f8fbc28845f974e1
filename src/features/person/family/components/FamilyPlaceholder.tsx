import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { removeSpace } from '@/components/automation/ids';

interface Props {
  image: Picture;
  /** Of the picture, for test tools. */
  imageID?: string;
  title: string;
  description: string;
  /** Buttons, such as the one that adds a member. */
  children: ReactNode;
}

/** Shown in place of the family, with the reason. */
export const FamilyPlaceholder = ({ imageID, children, ...given }: Props) => (
  <PlaceholderView
    {...given}
    ids={{ image: imageID, title: removeSpace(given.title), description: removeSpace(given.description) }}
    descriptionStyle={styles.description}
  >
    <View style={styles.buttons}>{children}</View>
  </PlaceholderView>
);

const styles = StyleSheet.create({
  description: { width: '85%' },
  buttons: { flexDirection: 'row', gap: 12 },
});

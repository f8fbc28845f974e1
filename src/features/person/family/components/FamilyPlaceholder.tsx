import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { removeSpace } from '@/components/automation/ids';
import { PlaceholderView } from '@/components/screen/PlaceholderView';

interface Props {
  image: Picture;
  /** The automation id of the picture. */
  imageID?: string;
  title: string;
  description: string;
  /** Buttons, such as the one that adds a member. */
  children: ReactNode;
}

/** Shown instead of the family, with the reason. */
export const FamilyPlaceholder = ({ imageID, children, ...rest }: Props) => (
  <PlaceholderView
    {...rest}
    ids={{ image: imageID, title: removeSpace(rest.title), description: removeSpace(rest.description) }}
    descriptionStyle={styles.description}
  >
    <View style={styles.buttons}>{children}</View>
  </PlaceholderView>
);

const styles = StyleSheet.create({
  description: { width: '85%' },
  buttons: { flexDirection: 'row', gap: 12 },
});

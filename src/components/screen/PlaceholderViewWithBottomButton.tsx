import { StyleSheet, View } from 'react-native';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { ImageSource } from '@/components/images/Graphic';
import { PlaceholderView } from './PlaceholderView';
import { Screen } from './Screen';

const ids = AutomationIds.PLACEHOLDER_VIEW_WITH_BOTTOM_BUTTON;

interface Props {
  image: ImageSource;
  title: string;
  description?: string;
  /** A way to get help, beside the way on. */
  buttonTitle?: string;
  onPressButton?: () => void;
  bottomButtonText: string;
  onPressBottomButton: () => void;
}

/** Takes the place of a screen that can't go on, and says why. */
export function PlaceholderViewWithBottomButton({
  bottomButtonText,
  onPressBottomButton,
  buttonTitle,
  ...given
}: Props) {
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          title={bottomButtonText}
          onPress={onPressBottomButton}
          textAutomationID={renderAutomationIDs(ids.BOTTOM_BUTTON)}
        />
      }
    >
      <View style={styles.whole}>
        <PlaceholderView
          descriptionStyle={styles.description}
          enableButton={!!buttonTitle}
          buttonTitle={buttonTitle}
          ids={{ image: ids.PLACEHOLDER_IMAGE, button: ids.BUTTON }}
          {...given}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, justifyContent: 'center' },
  description: { width: '90%' },
});

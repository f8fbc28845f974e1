import { StyleSheet, View } from 'react-native';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { ImageSource } from '@/components/images/Graphic';
import { PlaceholderView } from './PlaceholderView';
import { Screen } from './Screen';

const { BOTTOM_BUTTON, BUTTON, PLACEHOLDER_IMAGE } = AutomationIds.PLACEHOLDER_VIEW_WITH_BOTTOM_BUTTON;

interface Props {
  image: ImageSource;
  /** Of the picture, for test tools. */
  imageID?: string;
  title: string;
  description?: string;
  /** A way to get help, beside the way on. */
  buttonTitle?: string;
  onPressButton?: () => void;
  bottomButtonText: string;
  onPressBottomButton: () => void;
}

/** Takes the place of a screen that can't go on, and says why. */
export function FullPageNotice({
  imageID = PLACEHOLDER_IMAGE,
  bottomButtonText,
  onPressBottomButton,
  buttonTitle,
  ...given
}: Props) {
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          theme={useCustomTheme()}
          title={bottomButtonText}
          onPress={onPressBottomButton}
          textAutomationID={renderAutomationIDs(BOTTOM_BUTTON)}
        />
      }
    >
      <View style={styles.whole}>
        <PlaceholderView
          theme={useTokenizedTheme()}
          descriptionStyle={styles.description}
          enableButton={!!buttonTitle}
          buttonTitle={buttonTitle}
          ids={{ image: imageID, button: BUTTON }}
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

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
  buttonImage?: ImageSource;
  onPressButton?: () => void;
  bottomButtonText: string;
  onPressBottomButton: () => void;
  /** For test tools that know this page by names of its own. */
  ids?: { image?: string; title?: string };
}

/** Takes the place of a screen that can't go on, and says why. */
export function PlaceholderViewWithBottomButton({ image, title, description, ...given }: Props) {
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          title={given.bottomButtonText}
          onPress={given.onPressBottomButton}
          automation={ids.BOTTOM_BUTTON}
          textAutomationID={renderAutomationIDs('bottom_Button_Text')}
        />
      }
    >
      <View style={styles.whole}>
        <PlaceholderView
          image={image}
          title={title}
          description={description}
          descriptionStyle={styles.description}
          ids={{ image: ids.PLACEHOLDER_IMAGE, title: 'title', description: 'description', ...given.ids }}
        >
          {!!given.buttonTitle && (
            <ThemedSubmitButton
              type="secondary_L"
              title={given.buttonTitle}
              icon={given.buttonImage}
              onPress={given.onPressButton}
              automation={ids.BUTTON}
              textAutomationID={renderAutomationIDs('button_Title')}
              imageAutomationID={renderAutomationIDs(ids.BUTTON_IMAGE)}
            />
          )}
        </PlaceholderView>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, justifyContent: 'center' },
  description: { width: '90%' },
});

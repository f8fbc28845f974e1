import { StyleSheet, View } from 'react-native';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { ImageSource } from '@/components/images/Graphic';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { PlaceholderView } from './PlaceholderView';
import { Screen } from './Screen';

const ids = AutomationIds.PLACEHOLDER_VIEW_WITH_BOTTOM_BUTTON;

interface Props {
  image: ImageSource;
  title: string;
  description?: string;
  /** A second button, which offers help. */
  buttonTitle?: string;
  buttonImage?: ImageSource;
  onPressButton?: () => void;
  bottomButtonText: string;
  onPressBottomButton: () => void;
  /** Automation ids, for screens that have their own. */
  ids?: { image?: string; title?: string };
}

/** Replaces a screen that can't continue, and explains why. */
export function PlaceholderViewWithBottomButton({ image, title, description, ...rest }: Props) {
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          title={rest.bottomButtonText}
          onPress={rest.onPressBottomButton}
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
          ids={{ image: ids.PLACEHOLDER_IMAGE, title: 'title', description: 'description', ...rest.ids }}
        >
          {!!rest.buttonTitle && (
            <ThemedSubmitButton
              type="secondary_L"
              title={rest.buttonTitle}
              icon={rest.buttonImage}
              onPress={rest.onPressButton}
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

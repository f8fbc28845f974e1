import { StyleSheet } from 'react-native';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { NormalButton } from '@/components/buttons/NormalButton';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';

/** A page about the status of a profile, with texts from its parameters and a button to the home. */
export function ProfileStatus({ route: { params = {} } }: ScreenProps<'ProfileStatus'>) {
  const t = useText();
  const theme = useTokenizedTheme();
  const { submitButtonTitle = t('CompleteProfile.HomeButtonTitle'), primaryButtonClick = resetToHome } =
    params;
  return (
    <Screen
      footer={
        <>
          <SubmitButton titleText={submitButtonTitle} onPressSubmit={primaryButtonClick} />
          {params.secondaryButtonClick && (
            <NormalButton
              title={params.secondaryButtonTitle}
              onPress={params.secondaryButtonClick}
              disableBackgroundColor
              titleStyle={[theme.typography.subhead_bold, { color: theme.text.text_highlight_primary }]}
            />
          )}
        </>
      }
    >
      <PlaceholderView
        image={params.placeholderImage}
        title={params.PlaceholderTitle}
        description={params.PlaceholderDescription}
        descriptionStyle={params.customDescriptionStyle}
        cutomContainerStyle={styles.whole}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ whole: { flexGrow: 1, justifyContent: 'center' } });

/*
 * Renders a text and a view whose content changes twice, and compares the complete list of
 * announcements on both platforms.
 */
import { render } from '@testing-library/react-native';
import { AccessibilityInfo, Platform, Text, View } from 'react-native';
import { LiveText } from './LiveText';
import { LiveView } from './LiveView';

it.each(['ios', 'android'] as const)(
  'on %s, texts that appear or change are announced once',
  async system => {
    jest.replaceProperty(Platform, 'OS', system);
    // If the method is still spied on from the run before, the same spy comes back, so its calls
    // are cleared.
    const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockClear();
    const page = (count: number, errorText?: string) => (
      <>
        <LiveText>
          <Text>{count}</Text> doctors
        </LiveText>
        <LiveView>
          {!!errorText && (
            <View>
              <Text>{errorText}</Text>
            </View>
          )}
        </LiveView>
      </>
    );
    const { rerender } = await render(page(17));
    await rerender(page(3));
    await rerender(page(3, 'Choose one'));
    // The last render keeps the count at 3, so "3 doctors" must not come twice.
    expect(announce.mock.calls.map(([text]) => text)).toEqual(['17 doctors', '3 doctors', 'Choose one']);
  },
);

import { render } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { announce } from '@/platform/screenReader';
import { LiveText } from './LiveText';
import { LiveView } from './LiveView';

jest.mock('@/platform/screenReader');

it('texts that appear or change are announced, and none is announced twice', async () => {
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
  expect(jest.mocked(announce).mock.calls.flat()).toEqual(['17 doctors', '3 doctors', 'Choose one']);
});

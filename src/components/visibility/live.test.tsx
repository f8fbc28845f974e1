import { render } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { sayAloud } from '@/platform/screenReader';
import { LiveText } from './LiveText';
import { LiveView } from './LiveView';

jest.mock('@/platform/screenReader');

it('says what appears and what changes, and nothing twice', async () => {
  const page = (count: number, fault?: string) => (
    <>
      <LiveText>
        <Text>{count}</Text> doctors
      </LiveText>
      <LiveView>
        {!!fault && (
          <View>
            <Text>{fault}</Text>
          </View>
        )}
      </LiveView>
    </>
  );
  const { rerender } = await render(page(17));
  await rerender(page(3));
  await rerender(page(3, 'Choose one'));
  expect(jest.mocked(sayAloud).mock.calls.flat()).toEqual(['17 doctors', '3 doctors', 'Choose one']);
});

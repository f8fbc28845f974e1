/*
 * Shows one text and, when it is pressed, swaps it for a second screen that is imported only then,
 * whose `onBack` swaps it back: a baseline for the benchmarks with hardly any code of its own.
 */
import { registerRootComponent } from 'expo';
import { lazy, Suspense, useState } from 'react';
import { Text } from 'react-native';

const EmptyScreen = lazy(async () => ({ default: (await import('./emptyScreen')).EmptyScreen }));

// The launch picture of the page would cover this component.
document.getElementById('opening')?.remove();

registerRootComponent(function EmptyApplication() {
  const [isNext, setIsNext] = useState(false);
  if (isNext)
    return (
      <Suspense>
        <EmptyScreen onBack={() => setIsNext(false)} />
      </Suspense>
    );
  return (
    <Text testID="first screen" onPress={() => setIsNext(true)}>
      Nothing but this
    </Text>
  );
});

import { Text, type TextProps } from 'react-native';
import { useAutomationId } from './useAutomationId';

/**
 * A text that marks itself for test tools. Being a component, it stands inside of a `SensitiveView` that is drawn around
 * it, and knows so: a hook of whoever draws that view doesn't.
 */
export function MarkedText({ children, ...given }: TextProps & { children: string }) {
  const identify = useAutomationId();
  return (
    <Text {...given} {...identify(children)}>
      {children}
    </Text>
  );
}

import { Text, type TextProps } from 'react-native';
import { useIdentify } from './useIdentify';

/**
 * A text that marks itself for test tools. Being a component, it stands inside of a `SensitiveView` that is drawn around
 * it, and knows so: a hook of whoever draws that view doesn't.
 */
export function MarkedText({ children, ...given }: TextProps & { children: string }) {
  const identify = useIdentify();
  return (
    <Text {...given} {...identify(children)}>
      {children}
    </Text>
  );
}

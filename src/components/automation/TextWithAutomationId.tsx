import { Text, type TextProps } from 'react-native';
import { useAutomationId } from './useAutomationId';

/**
 * A text with an automation id. This is a component because it has to know whether it is inside a `SensitiveView`: a
 * hook can't see that view if the component that calls the hook draws the view itself.
 */
export function TextWithAutomationId({ children, ...rest }: TextProps & { children: string }) {
  const getAutomationProps = useAutomationId();
  return (
    <Text {...rest} {...getAutomationProps(children)}>
      {children}
    </Text>
  );
}

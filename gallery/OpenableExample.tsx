import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Example } from './Example';

interface Props {
  name: string;
  children: (isOpen: boolean, close: () => void) => ReactNode;
}

/** For a component that covers the page: a button opens it. The gallery's test presses this button, too. */
export function OpenableExample({ name, children }: Props) {
  const { text, typography } = useTokenizedTheme();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Example name={name}>
      <Press testID={`open ${name}`} onPress={() => setIsOpen(true)}>
        <Text style={[typography.content_bold, { color: text.action }]}>Open</Text>
      </Press>
      {children(isOpen, () => setIsOpen(false))}
    </Example>
  );
}

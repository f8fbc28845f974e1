import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { Press } from '@/components/buttons/Press';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Specimen } from './Specimen';

interface Props {
  name: string;
  children: (isOpen: boolean, close: () => void) => ReactNode;
}

/** A component that covers the page: a button opens it, which the gallery's test presses too. */
export function Opener({ name, children }: Props) {
  const { text, typography } = useTokenizedTheme();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Specimen name={name}>
      <Press testID={`open ${name}`} onPress={() => setIsOpen(true)}>
        <Text style={[typography.content_bold, { color: text.action }]}>Open</Text>
      </Press>
      {children(isOpen, () => setIsOpen(false))}
    </Specimen>
  );
}

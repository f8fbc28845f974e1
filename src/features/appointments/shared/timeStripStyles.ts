import type { ViewStyle } from 'react-native';
import type { TokenizedTheme } from '@/base/theme/tokenized';

/** Styles of a card that shows its time in a strip at the top. */
export const timeStripStyles = ({ border, surface }: TokenizedTheme) =>
  ({
    card: { overflow: 'hidden', borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    top: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 8,
      minHeight: 40,
      paddingVertical: 8,
      paddingHorizontal: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
  }) satisfies Record<string, ViewStyle>;

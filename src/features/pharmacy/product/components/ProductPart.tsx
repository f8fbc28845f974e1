import type { ComponentProps } from 'react';
import { Section } from '@/components/screen/Section';

interface Props extends Omit<ComponentProps<typeof Section>, 'inset'> {
  /** The content reaches the edges of the screen; only the title is inset. */
  isWide?: boolean;
}

/** A section of a product's page. It has its own padding, since the page has none because of the pictures. */
export const ProductPart = ({ isWide, ...section }: Props) => (
  <Section {...section} inset={isWide ? 'title' : 'all'} />
);

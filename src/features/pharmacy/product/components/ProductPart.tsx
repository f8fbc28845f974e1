import type { ComponentProps } from 'react';
import { Section } from '@/components/screen/Section';

interface Props extends Omit<ComponentProps<typeof Section>, 'inset'> {
  /** What it holds scrolls to the edges of the window. */
  isWide?: boolean;
}

/** A part of a product's page. The page itself reaches the edges, for its pictures do. */
export const ProductPart = ({ isWide, ...section }: Props) => (
  <Section {...section} inset={isWide ? 'title' : 'all'} />
);

import type { ComponentProps } from 'react';
import { Section } from '@/components/screen/Section';

interface Props extends Omit<ComponentProps<typeof Section>, 'inset'> {
  /** The content extends to the edges of the screen. Only the title has padding. */
  isWide?: boolean;
}

/** A section of a product's page. It has its own padding, because the page needs none for the pictures. */
export const ProductPageSection = ({ isWide, ...section }: Props) => (
  <Section {...section} inset={isWide ? 'title' : 'all'} />
);

/** A part of a paragraph in which all letters have the same style. */
export interface Run {
  text: string;
  marks: Mark[];
  /** A link that is safe to open. */
  link?: string;
}
export type Mark = 'bold' | 'italic' | 'underlined' | 'struck';

export interface DocumentViewProps {
  address: string;
  /** What a screen reader calls it. */
  name: string;
}

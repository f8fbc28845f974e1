export interface FieldProblem {
  /** Identifies the text on the page. */
  id?: string;
  text?: string | null;
  isRequired?: boolean;
}

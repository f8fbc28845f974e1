export interface FieldError {
  /** The id of the element that contains the text. */
  id?: string;
  text?: string | null;
  isRequired?: boolean;
}

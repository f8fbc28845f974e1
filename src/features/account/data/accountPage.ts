/** A row of a page that the content service describes, or a tile in a row. Any field can be missing. */
export interface AccountRow {
  /** The name of the row in rules and flags. */
  componentKey?: string;
  /** The name of the component that renders the row. */
  componentType?: string;
  /** The name of the action that a press runs. */
  button?: { action?: string };
  /** Hidden from guests. */
  isLoginRequired?: boolean;
  /** Shown only to patients with a record in the hospitals. */
  requiredInTavrin?: boolean;
  /** Always shown, even if the two conditions above aren't met. */
  isRenderAlways?: boolean;
  /** Marks the tile of the current business line. */
  isSelected?: boolean;
  components?: AccountRow[];
  banners?: Record<string, unknown>[];
  title?: string;
  subTitle?: string;
  text?: string;
  /** A URL, or the name of a picture in the app. */
  image?: string;
  imageStyle?: object;
  backgroundColor?: string;
  textColor?: string;
  txtColor?: string;
  enableBadge?: boolean;
  badgeUrl?: string;
  showBottomSeparator?: boolean;
  showRightIcon?: boolean;
  showNewBadge?: boolean;
  infoIcon?: { message?: string; componentAutomationID?: string; textAutomationID?: string };
  /** The automation ids of the row and its parts. */
  componentAutomationID?: string;
  imageAutomationID?: string;
  textAutomationID?: string;
  titleAutomationID?: string;
  subTitleAutomationID?: string;
  rightImageAutomationID?: string;
  infoIconAutomationID?: string;
}

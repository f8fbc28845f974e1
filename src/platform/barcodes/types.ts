export interface BarcodeCameraProps {
  /** Whether the camera's picture is searched for barcodes. */
  isReading: boolean;
  isTorchOn: boolean;
  /** Called with the text of each barcode in the picture, many times a second. Android reports only one of them. */
  onRead: (code: string) => void;
  /** Called if there is no camera, or the user doesn't allow the app to use it. */
  onMissing: () => void;
}

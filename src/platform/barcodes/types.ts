export interface BarcodeCameraProps {
  /** Whether the camera's picture is searched for barcodes. */
  isReading: boolean;
  isTorchOn: boolean;
  /** Called with the digits of a barcode, many times a second while the camera sees the barcode. */
  onRead: (code: string) => void;
  /** Called if there is no camera, or the user doesn't allow the app to use it. */
  onMissing: () => void;
}

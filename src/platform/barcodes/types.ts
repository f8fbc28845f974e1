export interface BarcodeCameraProps {
  /** Whether what the camera sees is read. */
  isReading: boolean;
  isTorchOn: boolean;
  /** Called with the digits of a product's code, many times a second while the code stays in sight. */
  onRead: (code: string) => void;
  /** Called when there is no camera that may be used. */
  onMissing: () => void;
}

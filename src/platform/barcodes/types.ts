export interface BarcodeCameraProps {
  /** Whether what the camera sees is read. */
  isReading: boolean;
  isTorchOn: boolean;
  /** The digits of a product's code. A code that stays in sight is told many times a second. */
  onRead: (code: string) => void;
  /** There is no camera that may be used. */
  onMissing: () => void;
}

export interface Sensor {
  /** The phone has a sensor, and somebody's finger or face is known to it. */
  isReady: boolean;
  hasHardware: boolean;
}

export interface Outcome {
  success: boolean;
  /** Why not; `CANCELLED` when the person has chosen to sign in without it. */
  errorCode?: string;
}

export interface Biometrics {
  sensor: () => Promise<Sensor>;
  /** Shows the system's prompt. */
  confirm: (texts: { message: string; cancel: string }) => Promise<Outcome>;
  /**
   * Signs the text with a new RSA key pair of 2048 bits (SHA256withRSA). The private half is forgotten; the public half
   * and the signature come as Base64.
   */
  sign: (text: string) => Promise<{ publicKey: string; signature: string }>;
}

export const CANCELLED = '13';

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

interface Texts {
  message: string;
  cancel: string;
}

export interface Biometrics {
  sensor: () => Promise<Sensor>;
  /** Shows the system's prompt. */
  confirm: (texts: Texts) => Promise<Outcome>;
  /**
   * Keeps one text, which is read only with a finger or face that the phone knows already. An iPhone keeps it without a
   * question. False when the person thinks better of it.
   */
  keep: (text: string, texts: Texts) => Promise<boolean>;
  /** Asks for the finger or face. There is no text any more when another one has been added since. */
  read: (texts: Texts) => Promise<Outcome & { text?: string | null }>;
  forget: () => Promise<void>;
  /**
   * Signs the text with a new RSA key pair of 2048 bits (SHA256withRSA). The private half is forgotten; the public half
   * and the signature come as Base64.
   */
  sign: (text: string) => Promise<{ publicKey: string; signature: string }>;
}

export const CANCELLED = '13';

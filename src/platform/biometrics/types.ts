export interface Sensor {
  /** Whether the phone has a sensor, and the user has registered a finger or face. */
  isReady: boolean;
  hasHardware: boolean;
}

export interface BiometricResult {
  success: boolean;
  /** The reason of a failure; `CANCELLED` if the user has cancelled the prompt. */
  errorCode?: string;
}

interface Texts {
  message: string;
  cancel: string;
}

export interface Biometrics {
  sensor: () => Promise<Sensor>;
  /** Shows the system's prompt. */
  confirm: (texts: Texts) => Promise<BiometricResult>;
  /**
   * Stores one text, which can only be read with a finger or face that is already registered on the phone. An iPhone
   * stores the text without a prompt. Resolves to false if the user cancels.
   */
  keep: (text: string, texts: Texts) => Promise<boolean>;
  /** Asks for the finger or face. The text is gone if another finger or face was registered after it was stored. */
  read: (texts: Texts) => Promise<BiometricResult & { text?: string | null }>;
  forget: () => Promise<void>;
  /**
   * Signs the text with a new RSA key pair of 2048 bits (SHA256withRSA). The private key is discarded. The public key
   * and the signature are returned in Base64.
   */
  sign: (text: string) => Promise<{ publicKey: string; signature: string }>;
}

export const CANCELLED = '13';

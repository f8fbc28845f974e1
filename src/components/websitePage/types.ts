import type { Cookie } from '@/platform/cookies/types';

export interface WebsiteViewProps {
  url: string;
  /** The cookies with which the website recognizes the signed-in user. */
  session?: readonly Cookie[];
  /** Whether the page may ask for the camera. */
  usesCamera?: boolean;
  /** Gets a message from the website, or the address of another site that the page tries to open. */
  onMessage: (text: string) => void;
}

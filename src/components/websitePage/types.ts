import type { Cookie } from '@/platform/cookies/types';

export interface WebsiteViewProps {
  url: string;
  /** By these the website knows the signed-in person. */
  session?: readonly Cookie[];
  /** Whether the page may ask for the camera. */
  usesCamera?: boolean;
  /** What a page of the website says, or somebody else's address to which it wants to go. */
  onMessage: (text: string) => void;
}

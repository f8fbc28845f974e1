export interface LandingPageViewProps {
  url: string;
  /** A page of the website asks for a screen, or wants to go to somebody else's page. */
  onLink: (link: string) => void;
}

const picture = () => document.getElementById('opening')?.classList;

/** The picture that stands in the page itself, before any of the application has been loaded. */
export const launchScreen = {
  hold: () => picture()?.remove('over'),
  end: () => picture()?.add('over'),
};

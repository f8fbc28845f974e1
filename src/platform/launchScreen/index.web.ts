/** The picture that stands in the page itself, before any of the application has been loaded. */
export const launchScreen = {
  hold: () => {},
  end: () => document.getElementById('opening')?.classList.add('over'),
};

const getClassList = () => document.getElementById('opening')?.classList;

/** The image in the HTML page, which is visible before any code of the app is loaded. */
export const launchScreen = {
  hold: () => getClassList()?.remove('over'),
  end: () => getClassList()?.add('over'),
};

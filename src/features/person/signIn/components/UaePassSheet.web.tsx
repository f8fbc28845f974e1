/** In a browser, UAE Pass's page opens in a window of its own. */
export const UaePassSheet = () => null;

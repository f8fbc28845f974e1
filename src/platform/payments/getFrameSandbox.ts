const SANDBOX = 'allow-scripts allow-forms';

function isOnOtherOrigin(address: string) {
  try {
    const { protocol, origin } = new URL(address, location.href);
    // Other URLs, such as "about:blank" and "blob:", can have the origin of the app.
    return /^https?:$/.test(protocol) && origin !== location.origin;
  } catch {
    return false;
  }
}

/**
 * What a payment page may do in its frame. Payment services need cookies and storage, which only pages with an origin
 * have. A page from the app's own origin, such as one of the local gateway, must not have it: this page could remove its
 * sandbox and read the data of the app.
 */
export const getFrameSandbox = (address: string) =>
  isOnOtherOrigin(address) ? `${SANDBOX} allow-same-origin` : SANDBOX;

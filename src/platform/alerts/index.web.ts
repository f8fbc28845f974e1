/** The browser's own message box, which stands above everything else. */
export const showAlert = (title: string, message = '') => window.alert(`${title}\n${message}`.trim());

/** A browser can reload the page without the library, which would slow down the start. */
export const reload = async () => location.reload();

/** A browser needs no library for that, which the first picture would wait for. */
export const reload = async () => location.reload();

/** A text as it is searched: without case, accents and the marks on Arabic letters, which few people type. */
export const searchText = (text?: string | null) =>
  (text ?? '').trim().toLowerCase().normalize('NFD').replace(/\p{M}/gu, '');

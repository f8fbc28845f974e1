/** Lists of products with their filters, categories and offers. Links and titles use their labels as ids. */
export const CatalogueAutomationIds = {
  FILTER: {
    EXPAND_COLLAPSE: 'status',
    SECTION_NAME: 'section_name',
    ARROW_UP: 'ARROW_UP_GREY',
    ARROW_DOWN: 'ARROW_DOWN_GREY',
    SHOW_MORE: 'show_More_Text',
    SHOW_MORE_PARTS: 'more_1',
  },
  PRODUCT_ITEM: { IMAGE: 'product_image', NAME: 'product_name' },
} as const;

import { withDuty, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { file } from './sharedFields.ts';

const review =
  'ratingReview{ ratingValue bestRating } comments{ title description? } author{ userId name emailId? nickname }';
const returnRequest = `cartOrderId customerId partialReturn returnList[]{ consignmentId consignmentProducts[]{ sku quantity returnReason } }`;
const wishListItem = 'sku cart_type wishlist_type';
const ticket =
  'userId templateType hisSystemId? hisSystemName? ticketType userType address paymentMode subject';
const paging = 'page pageSize';

export const requiredFields: RequiredFields<typeof answerFields> = {
  'PUT /api/cart/v2/merge': 'x-user-qmxid? cart_type',
  'POST /api/cart/v2/items': 'user_id? cart_type items[]{ sku quantity }',
  'GET /api/cart/v2/:id': 'cart_type page',
  'PUT /api/cart/v2/:id/items': 'user_id? sku quantity',
  'DELETE /api/cart/v2/:id/items': 'skus page',
  'POST /api/cart/v1/checkout/rx': 'zones? skus? cart_id?',
  'PUT /api/cart/v1/:id/coupon': 'coupon_code',
  'DELETE /api/cart/v1/:id/coupon': 'page cart_type',
  'POST /api/epharmacy-service/v1/coupons': 'moduleName promoBannerType',
  'GET /api/payment-service/v1/options': 'platform businessUnitCode',
  'PUT /api/cart/v1/:id/payment-mode': 'payment_mode page atp_check merge_shipment',
  'POST /api/cart/v1/:id/order': `cart_currency merge_shipment ignore_express_products total_cart_amount convert_to_cod delivery_instructions?
    payment_options[]{ method amount payment_option_type_id } user{ user_id first_name last_name mobile_number }
    shipping_address{ address_line1 address_line2? flat_number? building_name? latitude longitude phone_number postal_code }`,
  'POST /api/payment-service/v3/epharmacy/confirmation': 'transactionId',

  'GET /api/epharmacy-service/v1/wishlist': 'wishlist_type',
  'POST /api/epharmacy-service/v1/wishlist': `${wishListItem} wishlist_name is_default`,
  'DELETE /api/epharmacy-service/v1/wishlist': `${wishListItem} add_to_cart | ${wishListItem} addToCart`,
  'POST /api/product-service/v1/stock-notices': 'eventId userId email zones?',

  'POST /instore/v1/documents': 'files request',
  'POST /instore/v1/:erxId/submit': `source uploadedBy userComments?
    orderHeads[]{ customerId customerName? customerGender? customerMail? customerPhone? orderCurrency paymentMode addresses{ billingAddress deliveryAddress } }`,
  'POST /api/prescription-service/v1/documents': `${file} extension{ homecareUploadType fileType } type{ coding[]{ display } }`,
  'DELETE /api/prescription-service/v1/documents/:id': 'appointmentId',
  'POST /api/prescription-service/v1/bundles':
    'resourceType identifier{ value } entry[]{ resource{ resourceType id type{ coding[]{ display } } date content[]{ attachment{ url title } } } }',
  // A prescription is sent by its number, or with its pages.
  'POST /api/prescription-service/v1/orders': `
    ${ticket} eRxNo | ${ticket} attachDocuments[]{ fileType fileContent fileName }`,

  'GET /api/order-service/v1/orders/:id': 'isRxOrder isFlash',
  'POST /instore/v2/orders': 'fromDate toDate mobile page pageSize',
  'POST /api/order-service/v1/cancellations': 'orderId reason',
  'POST /api/order-service/v2/returns': returnRequest,
  'POST /api/order-service/v1/reorders': 'page cart_type order_id merge_cart cart_id?',

  'GET /pellio/review-service/v1/reviews/products/:sku': 'userPatientId? writeReview',
  'POST /pellio/review-service/v1/reviews': `name? entity productId anonymous skuId id? userPatientId reviews{ ${review} }`,

  'GET /api/product-service/v3/products/:sku': 'languageCode pageType',
  // A collection isn't divided into pages.
  'GET /catalogue/v1/products/search': `${paging} | collection`,
  'GET /catalogue/v1/products/category/:id': paging,
  'GET /catalogue/v1/products/brand/:id': paging,
  'GET /catalogue/v1/products/carousel': paging,
  'POST /catalogue/v1/products/bought-together': '[]',
  'GET /api/product-service/v1/promotions/products': 'sku',
  'GET /api/product-service/v3/categories/tree': 'languageCode',
  'GET /search/product-service/v1/cross/module': 'key',
  'POST /search/search-term-service/api/product-terms': 'clickType type moduleType clickedOn requestFrom',
};

const product =
  'sku productId name title price specialPrice special_price price_str currency small_image imageUrl customAttribute availableStock available_stock quantity inStock outOfStock notifyMe express express_bool isFlash deliverByV2 delivery_by_V2 brandDetails brand categoryPathDetail categoryDetails badgeDetails tierPrices showViewDetails isBundled isRxProduct lowestPriceLabel productType extensionAttributes richMedia productLink item_id';
const cartItem =
  'sku qty item_id name image_url sale_price base_price offer_badge low_stock available_stock out_of_stock is_bundled consultation_status is_show_consultation product_label display_attributes brand_details category_ids extension_attributes product{ sku shipmentGroupId express specialPrice currency outOfStock notifyMe }';
const paymentOption =
  'paymentMode paymentOptionTypeId defaultFlag description fee amount value displayText subDisplayText iconUrl text cardInformation[]{ cardId maskedCard isDefault isExpired }';
const cart = `statusCode data message cart_id total_quantity currency sub_total total_discount total total_segments charges coupon_code totalSegmentInCart discounts checkout_enabled merge_shipment_available mergeShipmentAvailable loyalty_points_earned loyaltyPointsEarned failed_skus delivery_groups[]{ delivery_type item_quantity deliver_by deliver_by_V2 expected_delivery_date delivery_text items[]{ ${cartItem} } } items[]{ ${cartItem} } payment_options{ options[]{ ${paymentOption} } }`;
const parcel =
  'name items_count package_status package_status_title delivery_title delivery_date formatted_delivery_date deliveryMethod cancellable returnable consignmentId track_id prescriptionFiles items[]{ name qty list_price price image_url sku_id sku_code cancellable returnable }';
const order = `order_id order_date order_status order_status_title order_items customer_name currency delivery_details delivery_instructions line_details discounts extension_attributes pharmacy_details erx_id cancel_order return_flag return_order_status rxOrder flash names payments[]{ method amount paymentDisplayText } package_details[]{ ${parcel} } order_summary{ list_order_value order_value total_saving paid_by_points paid_by_points_price coupon_name coupon_discount charges[]{ name value } }`;
const orderPrices =
  '`list_price` is the price that was paid, and `price` the one before discounts. If they are swapped, buyers read too high prices and refunds.';
// We chose the names of these fields of the product page ourselves, and the field that marks prescriptions in a list.
const ownFields = 'attributes specialToDate isReturnable isCancellable frequentlyBoughtTogether';
const detail = `${product} productName lowStock avgRating highlights shortDescription description benefits howToUse mediaGalleryEntries deliveryTextV2 isScheduled scheduledDeliveryMessage orderWithin isShowConsultNow variants ${ownFields}`;

const banner = 'appImage ctaAppDeepLink ctaWebLink priority bannerName bannerId';
const brands = 'data[]{ id title image appNavigationURL }';
const pageItem =
  'visible name title image categoryId brandId pageFrom pageSize imageUrlNative redirectNative viewAllRedirectNative';
const node = (childFields = '') =>
  `id name slug position level assets[]{ asset{ source } } customFields{ appNavigationURL featuredBrands } children[]{ ${childFields} }`;
const categories = 'data[]{ id name level parentId image appNavigationURL subCategories }';
const olderCart = 'data{ itemsToCart[]{ sku item_id qty } totalItems }';
const returnedItem = 'itemName quantity sellingPrice originalPrice image sku';
const knownStock =
  'If a product is in stock, its `availableStock` is above 0 or missing. With 0, buyers can’t take more than one.';
const productList = withDuty(
  `data[]{ ${product} } oosData[]{ ${product} } didYouMeanData recommendationData facetList categoryPath scheduledDeliveryMessage totalItems totalPages metaData{ name } filterText redirectionUrl id type title showViewAll`,
  knownStock,
);
const paymentStarted =
  'statusCode body{ order_id order_status payment_url payment_processing_url payment_meta transactionId errorMessage }';
const paymentConfirmed = 'statusCode showCod body{ transactionStatus niStatus order_status errorMessage }';
const cartBody = withAddedFields(
  `status body{ ${cart} }`,
  'body{ delivery_groups[]{ free_delivery_from } }',
  'The cart doesn’t show how much is still missing for a free delivery.',
);
const cartAnswer = withDuty(
  cartBody,
  'Quantities are numbers: with texts, two rows with "1" count as 11. `total` never includes the fee for cash, or the checkout adds it twice.',
);
const collection = `data{ productList[]{ ${product} } offerType }`;
const unnamedBanner = 'Screen readers read the short English title of a banner, even in Arabic.';
const banners = withAddedFields(`data[]{ ${banner} }`, 'data[]{ name }', unnamedBanner);

export const answerFields = {
  'PUT /api/cart/v2/merge': withDuty(
    cartBody,
    'The query names the guest’s cart as `cart_id`. Its products are added to the user’s own cart, or they are lost at the sign-in.',
  ),
  'PUT /api/cart/v2/merge/both': 'data{ items message }',
  'PUT /api/cart/v2/merge/new': 'data{ items message }',
  'PUT /api/cart/v2/merge/former': 'data{ items message }',
  'POST /api/cart/v2/items': cartAnswer,
  'GET /api/cart/v2': cartAnswer,
  'GET /api/cart/v2/:id': withDuty(
    cartBody,
    'For the id of a guest’s cart, a user who has signed in gets a 404, and not their own cart. Otherwise the app doesn’t merge the two, and the guest’s products are lost.',
  ),
  'PUT /api/cart/v2/:id/items': cartAnswer,
  'DELETE /api/cart/v2/:id/items/:sku': cartAnswer,
  'DELETE /api/cart/v2/:id/items': cartAnswer,
  'POST /api/cart/v1/checkout/rx': cartAnswer,
  'GET /api/epharmacy-service/v1/wishlist': `status body{ currency items[]{ ${product} status qty out_of_stock } }`,
  'GET /api/epharmacy-service/v1/wishlist/skus': 'data',
  'POST /api/epharmacy-service/v1/wishlist': 'status body{ message }',
  'DELETE /api/epharmacy-service/v1/wishlist': 'status body{ message }',
  'GET /api/product-service/v1/categories/by-level': categories,
  'GET /api/product-service/v1/categories/by-parent': categories,
  'GET /catalogue/v1/categories': categories,
  'GET /api/product-service/v1/categories/popular': categories,
  'GET /api/product-service/v1/health-conditions': categories,
  'GET /catalogue/v1/categories/tree': categories,
  'GET /catalogue/v1/categories/menu': categories,
  'GET /api/product-service/v3/categories/tree': withDuty(
    `[]{ children[]{ ${node(node(node()))} } }`,
    'Each main category has `children` or `featuredBrands`, or its page is empty.',
  ),
  'GET /catalogue/v1/brands': brands,
  'GET /api/cms/v1/pharmacy/shop-by-brand': brands,
  'GET /catalogue/v1/brands/by-category': brands,
  'GET /api/cms/v1/banners/home-top': banners,
  'GET /api/cms/v1/pharmacy/banners/middle': banners,
  'GET /api/cms/v1/pharmacy/banners/bottom': banners,
  'GET /api/cms/v1/pharmacy/banners/:id': withAddedFields(`data{ ${banner} }`, 'data{ name }', unnamedBanner),
  'GET /api/product-service/v1/promotions/categories/:id': banners,
  'GET /api/product-service/v1/promotions/brands/:id': banners,
  'GET /api/cms/v1/pharmacy/:name': 'data{ imageItems }',
  'GET /api/product-service/v1/collections/top-deals': collection,
  'GET /api/product-service/v1/collections/essentials': collection,
  'GET /api/product-service/v1/collections/trending': collection,
  'GET /api/cms/v1/pharmacy/pages/:slug': `data{ metaDetails{ name } *{ position visible title viewAllRedirectNative items[]{ ${pageItem} } } }`,
  'GET /search/product-service/v1/cross/module': withAddedFields(
    `body{ data{ products[]{ ${product} } banners[]{ ${banner} } title redirectionUrl isViewAll } }`,
    'body{ data{ banners[]{ name } } }',
    unnamedBanner,
  ),
  'GET /api/epharmacy-service/v1/cart': olderCart,
  'POST /api/epharmacy-service/v1/cart': olderCart,
  'PUT /api/epharmacy-service/v1/cart': olderCart,
  'DELETE /api/epharmacy-service/v1/cart': olderCart,
  'GET /api/epharmacy-service/v2/cart': olderCart,
  'POST /api/epharmacy-service/v2/cart': olderCart,
  'PUT /api/epharmacy-service/v2/cart': olderCart,
  'DELETE /api/epharmacy-service/v2/cart': olderCart,
  'POST /api/epharmacy-service/v1/cart-sets': olderCart,
  'POST /api/epharmacy-service/customer/v2/additems': olderCart,
  'GET /api/user-common-service/v1/cart-info': 'data{ epharmacy{ cartId count } }',
  'GET /api/product-service/v1/cart-filler': `body[]{ ${product} }`,
  'GET /api/product-service/v1/cart-recommendations': `data[]{ ${product} }`,
  'GET /api/product-service/v1/collections/top-selling': collection,
  'GET /api/cms/v1/pharmacy/cart-banners': 'data[]{ banner_id imageMobile linkMobile couponCode }',
  'POST /instore/v1/documents': withDuty(
    'erxId files[]{ fileId uri }',
    'Uploaded files are never served as web pages.',
  ),
  'GET /instore/v1/:erxId/details': withAddedFields(
    '',
    'erxId orderId files[]{ fileId uri }',
    'If an answer was lost, the app can’t find out whether a prescription or one of its pages has arrived. A user who sends it again gets a warning, and a page can be stored twice.',
  ),
  // We chose this name ourselves, too.
  'POST /instore/v1/:erxId/submit': 'orderId',
  'DELETE /instore/v1/:erxId/:fileId': '',
  'POST /api/prescription-service/v1/documents': 'id extension',
  'DELETE /api/prescription-service/v1/documents/:id': '',
  'POST /api/prescription-service/v1/bundles': withDuty(
    '',
    'Each document belongs to the patient whom `subject` names here, even if it was uploaded for another one: the user may have changed the patient since. Otherwise a prescription would be stored for another member of the family.',
  ),
  'POST /api/prescription-service/v1/orders': '',
  'PUT /api/cart/v1/:id/coupon': 'status',
  'DELETE /api/cart/v1/:id/coupon': 'status',
  'POST /api/epharmacy-service/v1/coupons': withDuty(
    'status body{ defaultErrorMessage defaultErrorTitle promoBanners[]{ title subTitle iconImage fullImageBanner couponCode deepLinkUrl } coupons[]{ title subTitle couponCode isApplicable isReferral errorMessage fullDescription notApplicableText deepLinkUrlApp deepLinkText } rules[]{ title subTitle couponCode isApplicable isReferral errorMessage fullDescription notApplicableText deepLinkUrlApp deepLinkText } }',
    'The `title` of a coupon is its code: the app sends it when a buyer chooses the coupon, and any other text would be refused.',
  ),
  'GET /api/payment-service/v1/options': `status body{ options[]{ ${paymentOption} } }`,
  'GET /api/epharmacy-service/v1/payment-method': '',
  'PUT /api/cart/v1/:id/payment-mode': cartAnswer,
  'POST /api/cart/v1/:id/order': withDuty(
    'status body{ order_id order_status payment_url payment_processing_url payment_meta transactionId errorMessage }',
    'The payment page ends at `online-pharmacy/payment/success` or `online-pharmacy/payment/cancel` on the group’s website. Otherwise buyers have to close it themselves. While an order waits for this payment, its products stay in the cart, and ordering the cart again changes the same order. Otherwise buyers who have closed the page find an empty cart, or get two orders.',
  ),
  'POST /api/payment-service/v1/epharmacy/initiate': paymentStarted,
  'POST /api/payment-service/v3/epharmacy/initiate': paymentStarted,
  'POST /api/payment-service/v4/epharmacy/initiate': paymentStarted,
  'POST /api/payment-service/v5/epharmacy/initiate': paymentStarted,
  'POST /api/payment-service/v1/epharmacy/confirmation': paymentConfirmed,
  'POST /api/payment-service/v3/epharmacy/confirmation': paymentConfirmed,
  'POST /instore/v2/orders': `data{ orders[]{ ${order} } }`,
  'GET /instore/v2/orders/:id': withDuty(`data{ orders{ ${order} } }`, orderPrices),
  'GET /api/order-service/v1/orders': withDuty(
    withAddedFields(
      'status body{ orders[]{ order_id order_status rxOrder flash names } }',
      'body{ orders[]{ order_date currency payments[]{ method amount } } }',
      'The list doesn’t show when an order was placed, and how much it cost. It also appears later if an order is pending: the app then has to read the order itself, to find out whether the buyer still has to pay.',
    ),
    'An order whose prescription a pharmacist has yet to check is "New" or "Processing", and a refused one "Cancelled": buyers would read “Payment pending” for "Pending", and “Return refused” for "Rejected". An order is "Delivered" only when all its packages have arrived, or the buyer doesn’t find it among the orders in process.',
  ),
  'GET /api/order-service/v1/orders/:id': withDuty(
    withAddedFields(
      `status body{ orders{ ${order} } }`,
      'body{ orders{ given_back encounterId } }',
      'The order doesn’t show how much was refunded for cancelled and returned products. “Order again” puts the medicines of a care programme into the ordinary cart: there they cost the full price, and need a photo of a prescription that exists only in the app.',
    ),
    `\`encounterId\` names the last consultation of the programme that has taken place, even if the order is older. Otherwise “Order again” leads to a prescription that is too old for an order. ${orderPrices} An order from a cart has its \`package_details\` as soon as it exists. Otherwise the app doesn’t recognise an order whose answer was lost, and the buyer places it again.`,
  ),
  'GET /api/order-service/v1/orders/:id/invoice': 'status body{ invoice }',
  'POST /api/order-service/v1/order-count': 'body status',
  'GET /api/order-service/v1/shipments': 'body{ shipments }',
  'GET /api/order-service/v1/cancel-reasons': 'status body[]{ en ar value }',
  'POST /api/order-service/v1/cancellations': withDuty(
    'data status',
    'The service reads `orderId`, `reason` and `items` from the request. Without `items`, it cancels the whole order.',
  ),
  'POST /api/order-service/v1/returns': '',
  'GET /api/order-service/v1/returns/:id/consignments/:consignment': `body{ ${returnedItem} }`,
  'POST /api/order-service/v2/returns': '',
  'GET /api/order-service/v2/returns/:id': withAddedFields(
    `status body{ returnDetails[]{ returnStatus returnRequestList[]{ ${returnedItem} } } }`,
    'body{ returnDetails[]{ returnRequestList[]{ given_back consignmentId } } }',
    'After a refund, the page of the return still shows only the highest possible amount. If a product came in two packages, the app may offer to return a pack that was returned already.',
  ),
  'POST /api/order-service/v1/reorders': 'status body{ productOOSList[]{ name image } message }',
  'GET /pellio/review-service/v1/reviews/products/:sku':
    'aggregateRating{ ratingsPercent } reviews[]{ id anonymous author ratingReview comments reviewDate likesCount currentUserlikeFlag } bought headOneText headTwoText',
  'POST /pellio/review-service/v1/reviews': 'bought headOneText headTwoText',
  'GET /pellio/review-service/v1/reviews/likes/:id/:isLiked': 'data',
  'GET /pellio/product-service/v1/products/:sku': detail,
  'GET /pellio/product-service/v2/products/:sku': detail,
  'GET /api/product-service/v1/products': detail,
  'GET /api/product-service/v1/url-keys/:key': detail,
  'GET /api/product-service/v3/products/:sku': withDuty(
    withAddedFields(
      `status body{ ${detail} }`,
      'body{ sizes loyaltyPoints }',
      'The page of a product has no links to its other sizes, and doesn’t show how many points the product earns.',
    ),
    `The prices in \`variants\` and \`frequentlyBoughtTogether\` are in dirhams or riyals (60.5), not in hundredths (6050), or buyers read a hundred times the price. ${knownStock}`,
  ),
  'GET /catalogue/v1/products/search': productList,
  'GET /catalogue/v1/products/category/:id': productList,
  'GET /catalogue/v1/products/brand/:id': productList,
  'GET /catalogue/v1/products/suggestions': productList,
  'GET /catalogue/v1/products/facets': 'facetList totalItems',
  'GET /catalogue/v1/products/facets/quick': 'data',
  'GET /catalogue/v1/products/recommended': productList,
  'GET /catalogue/v1/products/carousel': productList,
  'POST /catalogue/v1/products/bought-together': `data[]{ ${product} }`,
  'GET /api/product-service/v1/lists': `data{ productList[]{ ${product} } metaDetails{ id } }`,
  'GET /api/product-service/v1/promotions/products': withAddedFields(
    'data{ content[]{ contentType contentTitle contentDescription contentText contentUrlApp contentUrl } }',
    'data{ content[]{ image } }',
    'An offer for a product has no picture.',
  ),
  'POST /api/product-service/v1/stock-notices': 'data',
  'GET /api/product-service/v1/suggestions': `data[]{ type id title url image product{ ${product} } }`,
  'POST /search/search-term-service/api/product-terms': '',
} satisfies AnswerFields;

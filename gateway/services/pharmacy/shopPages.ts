/*
 * Serves web pages and a PDF to anyone, without an account. The leaflet page and the PDF both take
 * their products from getLeafletProducts, so they list the same ones. A tap on a product in the
 * page sends its sku as a message to whatever surrounds the page. The skin advisor gets translated
 * texts, recommendations and the currency as JSON in an attribute of its script tag.
 */
import { formatAmount } from '../../formatAmount.ts';
import { page } from '../../page.ts';
import { createPdf } from '../../pdf.ts';
import { isInCollection } from '../../pharmacy/collections.ts';
import { getCategoryProducts } from '../../pharmacy/lists.ts';
import { currencyOf, priceOf, productItem, getTitle } from '../../pharmacy/records.ts';
import type { LocalizedText } from '../../refusals.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { allProducts } from '../../seed/pharmacy/catalogue.ts';
import { journeyTexts, skinJourney } from '../../skinJourney.ts';

/**
 * At most 24 reduced products that aren't out of stock, in the order of the catalogue.
 */
const getLeafletProducts = () =>
  allProducts.filter(product => isInCollection('deals', product) && product.supply !== 'out').slice(0, 24);

/** Translates all texts in an object. */
const translateAll = (value: object, translate: (text: LocalizedText) => string): unknown =>
  'en' in value && 'ar' in value
    ? translate(value as LocalizedText)
    : Object.fromEntries(Object.entries(value).map(([key, field]) => [key, translateAll(field, translate)]));

/**
 * The ampersand has to be replaced first. If quotes came first, the &quot; made from a quote would
 * turn into &amp;quot; and the script would read broken JSON.
 */
const toAttribute = (value: unknown) =>
  JSON.stringify(value).replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;');

/** The products that the skin advisor recommends, in its own format and in the pharmacy's. */
const getRecommendations = (call: VisitorCall) =>
  ['311', '312', '313', '321'].flatMap(categoryId => {
    // Takes the first product in plentiful supply. Each of the four categories must have one,
    // because the result is used without a check.
    const record = productItem(
      call,
      getCategoryProducts(categoryId).products.find(({ supply }) => supply === 'plenty')!,
    );
    // The special price, when there is one, is used both as the number in price and as the
    // formatted text in cost.
    const { sku, name, brandDetails, specialPrice, price, currency, categoryPathDetail } = record;
    // A path with fewer than three categories leaves the rest undefined, and JSON drops those
    // fields.
    const [first, second, third] = categoryPathDetail.map(category => category.name);
    return {
      record,
      item_id: sku,
      item_name: name,
      item_brand: brandDetails.brandName,
      price: specialPrice ?? price,
      cost: call.translate(formatAmount(specialPrice ?? price, currencyOf(call))),
      item_category: first,
      item_category2: second,
      item_category3: third,
      currency,
      routine: 'basic',
    };
  });

/** Pages of the website that the pharmacy opens in the app: the leaflet and the skin advisor. */
export const shopPages: Service = ({ anyone }) => {
  const shop = '/website/:market/online-pharmacy';
  // In the app's web view, messages go to this object. In a browser's frame, they go to the page around it.
  const style = '<style>a { display: flex; align-items: center; gap: 12px }</style>';
  // The buttons are looked up once, when the script runs, so it must come after the links in the
  // page. Returning false stops the browser from following the "#" link.
  const script = `<script>
    const application = window.ReactNativeWebView ?? { postMessage: text => parent.postMessage(text, '*') };
    for (const button of document.querySelectorAll('[data-sku]'))
      button.onclick = () => (application.postMessage(JSON.stringify({ productId: button.dataset.sku })), false);
  </script>`;
  anyone.get(`${shop}/leaflet`, call => {
    const { translate, url } = call;
    const products = getLeafletProducts().map(product => {
      const price = translate(formatAmount(priceOf(call, product), currencyOf(call)));
      const picture = `${url.origin}/static/products/${product.sku}.svg`;
      return `<a href="#" data-sku="${product.sku}"><img src="${picture}" width="64" alt=""><span>${translate(getTitle(product))}<br><b>${price}</b></span></a>`;
    });
    return page(
      translate,
      translate({ en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' }),
      style + products.join('') + script,
    );
  });
  anyone.get('/static/leaflet.pdf', call => {
    // The PDF uses the English titles whatever the language of the call, and prices with two
    // decimals and no currency.
    const lines = getLeafletProducts().map(
      product => `${getTitle(product).en}: ${priceOf(call, product).toFixed(2)}`,
    );
    const file = createPdf(['Less this week', '', ...lines]);
    return new Response(file, { headers: { 'content-type': 'application/pdf' } });
  });

  anyone.get(`${shop}/skin-advisor`, call => {
    // translateAll goes down until it meets an object with both en and ar. A plain string or
    // number among the texts would make the "in" check throw, and an array would come out as an
    // object with numbered keys.
    const journeyData = {
      texts: translateAll(journeyTexts, call.translate),
      products: getRecommendations(call),
      currency: currencyOf(call),
    };
    const title = call.translate({ en: 'Skin advisor', ar: 'مستشار البشرة' });
    // Only the first plain <script> tag is replaced. If skinJourney had attributes on that tag,
    // nothing would match and the page would get no data.
    return page(
      call.translate,
      title,
      skinJourney.replace('<script>', `<script data-journey="${toAttribute(journeyData)}">`),
    );
  });
};

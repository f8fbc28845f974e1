import { formatAmount } from '../../formatAmount.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { page } from '../../page.ts';
import { createPdf } from '../../pdf.ts';
import { isInCollection } from '../../pharmacy/collections.ts';
import { getShelfProducts } from '../../pharmacy/lists.ts';
import { currencyOf, priceOf, productItem, getTitle } from '../../pharmacy/records.ts';
import type { LocalizedText } from '../../refusals.ts';
import { wares } from '../../seed/pharmacy/catalogue.ts';
import { journeyTexts, skinJourney } from '../../skinJourney.ts';

const inLeaflet = () =>
  wares.filter(ware => isInCollection('deals', ware) && ware.supply !== 'out').slice(0, 24);

/** All words inside, in one language. */
const spoken = (value: object, say: (words: LocalizedText) => string): unknown =>
  'en' in value && 'ar' in value
    ? say(value as LocalizedText)
    : Object.fromEntries(Object.entries(value).map(([key, inside]) => [key, spoken(inside, say)]));

const inAttribute = (value: unknown) =>
  JSON.stringify(value).replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;');

/** What the skin advisor recommends, in the form of its own maker and in the pharmacy's. */
const recommended = (call: VisitorCall) =>
  ['311', '312', '313', '321'].flatMap(shelf => {
    const record = productItem(
      call,
      getShelfProducts(shelf).products.find(({ supply }) => supply === 'plenty')!,
    );
    const { sku, name, brandDetails, specialPrice, price, currency, categoryPathDetail } = record;
    const [first, second, third] = categoryPathDetail.map(place => place.name);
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

/** Pages of the website that the shop opens inside the application: the leaflet and the skin advisor. */
export const shopPages: Service = ({ anyone }) => {
  const shop = '/website/:market/online-pharmacy';
  // Inside the application's own browser messages go to this object, in a frame to the page around it.
  const style = '<style>a { display: flex; align-items: center; gap: 12px }</style>';
  const script = `<script>
    const application = window.ReactNativeWebView ?? { postMessage: text => parent.postMessage(text, '*') };
    for (const button of document.querySelectorAll('[data-sku]'))
      button.onclick = () => (application.postMessage(JSON.stringify({ productId: button.dataset.sku })), false);
  </script>`;
  anyone.get(`${shop}/leaflet`, call => {
    const { translate, url } = call;
    const products = inLeaflet().map(ware => {
      const price = translate(formatAmount(priceOf(call, ware), currencyOf(call)));
      const picture = `${url.origin}/static/products/${ware.sku}.svg`;
      return `<a href="#" data-sku="${ware.sku}"><img src="${picture}" width="64" alt=""><span>${translate(getTitle(ware))}<br><b>${price}</b></span></a>`;
    });
    return page(
      translate,
      translate({ en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' }),
      style + products.join('') + script,
    );
  });
  anyone.get('/static/leaflet.pdf', call => {
    const lines = inLeaflet().map(ware => `${getTitle(ware).en}: ${priceOf(call, ware).toFixed(2)}`);
    const file = createPdf(['Less this week', '', ...lines]);
    return new Response(file, { headers: { 'content-type': 'application/pdf' } });
  });

  anyone.get(`${shop}/skin-advisor`, call => {
    const told = {
      words: spoken(journeyTexts, call.translate),
      products: recommended(call),
      currency: currencyOf(call),
    };
    const title = call.translate({ en: 'Skin advisor', ar: 'مستشار البشرة' });
    return page(
      call.translate,
      title,
      skinJourney.replace('<script>', `<script data-journey="${inAttribute(told)}">`),
    );
  });
};

/*
 * Serves remote settings, app versions with store links, content blocks and simple text pages, all
 * from seed data except the versions, which come from the state. Links to pictures and to the
 * store page start with the origin of the request, so they lead back to the server that the app
 * has reached.
 */
import { serveDrawings } from '../../drawings.ts';
import { page } from '../../page.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import type { Service } from '../../routers.ts';
import { configurationFor } from '../../seed/configuration.ts';
import { lipidArticles } from '../../seed/healthArticles.ts';
import { slidePictures, slides } from '../../seed/slides.ts';
import { textPages } from '../../seed/textPages.ts';

const pageNotFound = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** Remote settings, the slides for new users, and text pages. */
export const content: Service = (doors, endpoints) => {
  const { anyone } = doors;
  const { BASE_URL } = endpoints;

  // Without a name in the query, the answer contains all settings for the country.
  anyone.get(BASE_URL + endpoints.USER_COMMON_SERVICE_CONFIGURATION, ({ country, url, query }) => ({
    data: configurationFor(country, url.origin).filter(({ name }) => !query.name || name === query.name),
  }));

  anyone.get(BASE_URL + endpoints.CHECK_FOR_APP_UPDATE_URL, ({ state, url }) => {
    const store = `${url.origin}/pages/store`;
    // The versions are spread last, so a store URL among them would replace the default one.
    return { data: { appStoreUrl: store, playStoreUrl: store, ...state.versions } };
  });

  // Blocks are functions because their texts and picture addresses depend on the language and
  // origin of each request.
  const blocks: Record<string, (translate: (text: LocalizedText) => string, origin: string) => object> = {
    ONBOARDING_SCREEN_ZEKO: (translate, origin) => ({
      template: slides.map(({ picture, title, description }) => ({
        screenImage: `${origin}/static/slides/${picture}.svg`,
        title: translate(title),
        description: translate(description),
      })),
    }),
    LIPID_PROFILE_BLOG: (translate, origin) =>
      lipidArticles.map(({ title, icon, page, minutes }) => ({
        title: translate(title),
        imageMobile: `${origin}/static/tiles/${icon}.green.svg`,
        linkMobile: `onevelmo://core/lp/${page}`,
        blogDurationTime: minutes,
      })),
  };
  anyone.get(`${endpoints.CMS_ONBOARDING_API}:block`, ({ pathParams, translate, url }) => {
    const block = blocks[pathParams.block!];
    if (!block) throw pageNotFound();
    return { data: block(translate, url.origin) };
  });

  serveDrawings(doors, 'slides', name => slidePictures[name]);

  anyone.get('/pages/:name', ({ pathParams, query }) => {
    const textPage = textPages[pathParams.name!];
    if (!textPage) throw pageNotFound();
    // This page takes its language from its own address: "ar" gives Arabic, and anything else, or
    // nothing, gives English. The frame built by page() gets the same function, so both parts
    // match.
    const translate = (text: LocalizedText) => (query.language === 'ar' ? text.ar : text.en);
    return page(
      translate,
      translate(textPage.title),
      textPage.paragraphs.map(paragraph => `<p>${translate(paragraph)}</p>`).join('\n'),
    );
  });
};

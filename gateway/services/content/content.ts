import type { Service } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { page } from '../../page.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { configurationFor } from '../../seed/configuration.ts';
import { bloodFats } from '../../seed/healthArticles.ts';
import { slidePictures, slides } from '../../seed/slides.ts';
import { textPages } from '../../seed/textPages.ts';

const unknown = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** Remote settings, the first slides, policies. */
export const content: Service = (doors, at) => {
  const { anyone } = doors;
  const { BASE_URL } = at;

  anyone.get(BASE_URL + at.USER_COMMON_SERVICE_CONFIGURATION, ({ country, url, query }) => ({
    data: configurationFor(country, url.origin).filter(({ name }) => !query.name || name === query.name),
  }));

  anyone.get(BASE_URL + at.CHECK_FOR_APP_UPDATE_URL, ({ state, url }) => {
    const store = `${url.origin}/pages/store`;
    return { data: { appStoreUrl: store, playStoreUrl: store, ...state.versions } };
  });

  const blocks: Record<string, (say: (words: LocalizedText) => string, origin: string) => object> = {
    ONBOARDING_SCREEN_ZEKO: (say, origin) => ({
      template: slides.map(({ picture, title, description }) => ({
        screenImage: `${origin}/static/slides/${picture}.svg`,
        title: say(title),
        description: say(description),
      })),
    }),
    LIPID_PROFILE_BLOG: (say, origin) =>
      bloodFats.map(({ title, icon, page, minutes }) => ({
        title: say(title),
        imageMobile: `${origin}/static/tiles/${icon}.green.svg`,
        linkMobile: `onevelmo://core/lp/${page}`,
        blogDurationTime: minutes,
      })),
  };
  anyone.get(`${at.CMS_ONBOARDING_API}:block`, ({ pathParams, translate, url }) => {
    const block = blocks[pathParams.block!];
    if (!block) throw unknown();
    return { data: block(translate, url.origin) };
  });

  serveDrawings(doors, 'slides', name => slidePictures[name]);

  anyone.get('/pages/:name', ({ pathParams, query }) => {
    const text = textPages[pathParams.name!];
    if (!text) throw unknown();
    const say = (words: LocalizedText) => (query.language === 'ar' ? words.ar : words.en);
    return page(say, say(text.title), text.paragraphs.map(words => `<p>${say(words)}</p>`).join('\n'));
  });
};

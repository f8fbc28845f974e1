/*
 * Answers the app's search box: matches for a typed text, trending searches, and the recent
 * searches of an account. Two routes share suggest, which returns one flat list of specialities,
 * doctors and clinics, while suggestForAllFeatures collects a group from each feature's own
 * function. The only state is state.searchTerms, a list per account id that one route writes, one
 * reads and one deletes. Visitors who aren't logged in can use the visitor routes too, but their
 * searches aren't kept and their recent list is empty.
 */
import { findByText } from '../../doctors/find.ts';
import { groupOf } from '../../homecare/catalogue.ts';
import { findCare } from '../../homecare/find.ts';
import { findProducts } from '../../pharmacy/find.ts';
import { productItem } from '../../pharmacy/records.ts';
import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { search } from '../../search.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { specialities } from '../../seed/doctors/specialities.ts';
import { partnerPackages } from '../../seed/partnerPackages.ts';

/**
 * Limits each kind of result where it is applied, not a whole answer, so six doctors, six clinics
 * and six packages can stand in one group. It is also the length of the recent searches.
 */
const MAX_RESULTS = 6;

/** Suggestions for a typed text. The app compares the names of the categories, so they aren't translated. */
function suggest({ country, translate }: VisitorCall, text = '') {
  // A request without a text searches for an empty string. The result has a separate list for each
  // kind, and the answer keeps the order specialities, doctors, clinics.
  const matches = findByText(country, text);
  return {
    suggestions: [
      ...matches.specialities.map(speciality => ({
        categoryName: 'Specialities',
        id: speciality.id,
        name: translate(speciality),
      })),
      ...matches.doctors.slice(0, MAX_RESULTS).map(({ id, name, speciality }) => ({
        categoryName: 'Doctors',
        id,
        name: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
        specialization: translate(speciality),
      })),
      ...matches.clinics.map(({ id, name, kind }) => ({
        categoryName: 'Facilities',
        id,
        name: translate(name),
        hospitalType: translate({ en: kind, ar: kind === 'Hospital' ? 'مستشفى' : 'عيادة' }),
      })),
    ],
  };
}

/** Suggestions of the search across all features. Each feature has its own group and links. */
function suggestForAllFeatures(call: VisitorCall) {
  const { q = '', moduleType } = call.query;
  // Without a moduleType every feature is wanted. Upper and lower case don't matter, so
  // "epharmacy" selects the pharmacy; an unknown type selects nothing and the answer is an empty
  // object.
  const isWanted = (code: string) => !moduleType || moduleType.toLowerCase() === code.toLowerCase();
  // Spreading false adds no key, and the function behind it isn't called. The numbers belong to
  // the features and don't move up: with moduleType HomeCare the answer has only the key 2.
  return {
    ...(isWanted('TeleConsultation') && { 0: suggestDoctors(call, q) }),
    ...(isWanted('Epharmacy') && { 1: suggestMedicines(call, q) }),
    ...(isWanted('HomeCare') && { 2: suggestCare(call, q) }),
    ...(isWanted('Carevia') && { 3: suggestPartnerPackages(call, q) }),
  };
}

function suggestMedicines(call: VisitorCall, q: string) {
  const { translate } = call;
  // The list is cut before productItem runs, so at most six records are built however many
  // products match.
  const suggestions = findProducts(q)
    .slice(0, MAX_RESULTS)
    .map(product => productItem(call, product))
    .map(({ sku, name, small_image, isRxProduct, brandDetails }) => ({
      url: `/p/${sku}`,
      type: 'product',
      title: name,
      subTitle: brandDetails.brandName,
      image: small_image,
      isRxProduct,
    }));
  const displayText = translate({ en: 'Pharmacy', ar: 'الصيدلية' });
  return { moduleType: 'Epharmacy', displayText, requestFrom: 'search', suggestions };
}

function suggestCare({ translate, url }: VisitorCall, q: string) {
  // The link takes the English name in either language, with hyphens for spaces, and ends with the
  // id: "Blood test" becomes Blood-test. Only the title and subtitle are translated.
  const suggestions = findCare(q)
    .slice(0, MAX_RESULTS)
    .map(service => ({
      url: `/services/searchresult/${encodeURIComponent(service.name.en.replaceAll(' ', '-'))}/${service.id}`,
      type: 'service',
      title: translate(service.name),
      subTitle: translate(groupOf(service).name),
      image: `${url.origin}/static/tiles/${service.picture}.svg`,
    }));
  const displayText = translate({ en: 'Care at home', ar: 'الرعاية المنزلية' });
  return { moduleType: 'HomeCare', displayText, requestFrom: 'search', suggestions };
}

function suggestPartnerPackages({ translate, url }: VisitorCall, q: string) {
  // The callback receives a matcher for the typed text and tries it on both names, so an Arabic
  // text also finds a package while the app is in English.
  const { packages } = search(q, matches => ({
    packages: partnerPackages.filter(({ name }) => matches(name.en, name.ar)),
  }));
  // Unlike in the other groups, the matches aren't cut to MAX_RESULTS.
  const suggestions = packages.map(({ id, name, picture }) => ({
    url: `/packages/p/${encodeURIComponent(name.en.replaceAll(' ', '-'))}/${id}`,
    type: 'package',
    title: translate(name),
    subTitle: translate({ en: 'Health package', ar: 'باقة صحية' }),
    image: `${url.origin}/static/tiles/${picture}.svg`,
  }));
  const displayText = translate({ en: 'Partner packages', ar: 'باقات الشركاء' });
  return { moduleType: 'Carevia', displayText, requestFrom: 'search', suggestions };
}

function suggestDoctors(call: VisitorCall, q: string) {
  const { country, translate } = call;
  const matches = findByText(country, q);
  // The order here is the order in the answer. A speciality has no id in its link, only its
  // translated name, so the link changes with the language: in English "Internal Medicine" gives
  // /s/Internal-Medicine. The other kinds link by id. Specialities are the one kind that isn't cut
  // to MAX_RESULTS.
  const suggestions = [
    ...matches.specialities.map(speciality => ({
      url: `/s/${encodeURIComponent(translate(speciality).replaceAll(' ', '-'))}`,
      type: 'speciality',
      title: translate(speciality),
      subTitle: translate({ en: 'Speciality', ar: 'تخصص' }),
    })),
    ...matches.doctors.slice(0, MAX_RESULTS).map(({ id, name, speciality }) => ({
      url: `/d/${id}`,
      type: 'practitioner',
      title: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
      subTitle: translate(speciality),
    })),
    ...matches.clinics.slice(0, MAX_RESULTS).map(({ id, name, area, city }) => ({
      url: `/f/${id}`,
      type: 'facility',
      title: translate(name),
      subTitle: translate({ en: `${area.en}, ${city.en}`, ar: `${area.ar}، ${city.ar}` }),
    })),
    ...matches.packages.slice(0, MAX_RESULTS).map(({ id, name }) => ({
      url: `/packages/details/${id}`,
      type: 'package',
      title: translate(name),
      subTitle: translate({ en: 'Health package', ar: 'باقة صحية' }),
    })),
  ];
  const displayText = translate({ en: 'Doctors and clinics', ar: 'الأطباء والعيادات' });
  return { moduleType: 'TeleConsultation', displayText, requestFrom: 'search', suggestions };
}

/** Frequent searches besides those for doctors. */
const popularSearches = [
  { moduleType: 'Epharmacy', en: 'Vitamin D', ar: 'فيتامين د' },
  { moduleType: 'Epharmacy', en: 'Paracetamol', ar: 'باراسيتامول' },
  { moduleType: 'Epharmacy', en: 'Sun care', ar: 'واقي شمس' },
  { moduleType: 'HomeCare', en: 'Blood test', ar: 'فحص الدم' },
  { moduleType: 'HomeCare', en: 'Physiotherapy', ar: 'العلاج الطبيعي' },
  { moduleType: 'Carevia', en: 'Heart check-up', ar: 'فحص القلب' },
];

/** Suggestions for typed texts, the user's own recent searches, and popular searches. */
export const suggestions: Service = ({ visitors, patients }, endpoints) => {
  // This route and the next give the same answer but read the text from different parameters, q
  // here and query there.
  visitors.get(endpoints.TELE_SEARCH_AUTO_SUGGESTION + endpoints.GET_AUTO_SUGGESTION_SEARCHES, call =>
    suggest(call, call.query.q),
  );
  visitors.get(endpoints.BASE_URL + endpoints.GET_SEARCH_AUTOSUGGESTIONS, call =>
    suggest(call, call.query.query),
  );

  visitors.get(endpoints.GET_GLOBAL_BY_AUTOSUGGEST, suggestForAllFeatures);

  // The two specialities are picked by their position in the seed, the first and the fourth, so
  // reordering that list changes what is trending. The doctor is the first one of the caller's
  // country; slice leaves the entry out if there is none. For the popular searches, taking out
  // moduleType leaves just the en and ar texts for translate.
  visitors.get(endpoints.GET_TRENDING_AUTOSUGGEST, ({ country, translate }) => ({
    trendingSuggestions: [
      ...[specialities[0]!, specialities[3]!].map(speciality => ({
        id: speciality.id,
        searchKeyword: translate(speciality),
        type: 'speciality',
        moduleType: 'TeleConsultation',
      })),
      ...doctors
        .filter(doctor => doctor.country === country)
        .slice(0, 1)
        .map(({ id, name }) => ({
          id,
          searchKeyword: translate(name),
          type: 'practitioner',
          moduleType: 'TeleConsultation',
        })),
      ...popularSearches.map(({ moduleType, ...text }) => ({ searchKeyword: translate(text), moduleType })),
    ],
  }));

  // Gives an empty list both without an account and for an account that has no stored searches, so
  // callers can filter it without a check.
  const getRecentSearches = ({ state, account }: VisitorCall) =>
    (account && state.searchTerms[account.id]) ?? [];
  // Entries are stored as the app sent them, so moduleType may be missing or not be text. The
  // template string turns it into text before toLowerCase, which would otherwise throw.
  visitors.get(endpoints.GET_RECENT_SEARCH_AUTOSUGGEST, call => ({
    recentSuggestions: getRecentSearches(call).filter(
      ({ moduleType }) =>
        !call.query.moduleType || `${moduleType}`.toLowerCase() === call.query.moduleType.toLowerCase(),
    ),
  }));
  visitors.post(endpoints.SEARCH_TERM + endpoints.SEARCH_TERM_ENDPOINT, call => {
    const { state, account, body } = call;
    if (account) {
      // Searching for the same keyword again moves it to the front instead of listing it twice.
      // The comparison is exact and ignores the moduleType, so the entry sent last replaces one
      // from another feature.
      const otherSearches = getRecentSearches(call).filter(
        ({ searchKeyword }) => searchKeyword !== body.searchKeyword,
      );
      // The newest search comes first, and a seventh pushes out the oldest.
      state.searchTerms[account.id] = [body, ...otherSearches].slice(0, MAX_RESULTS);
    }
    // Visitors without an account get this answer too, although nothing was stored for them.
    return { correlationId: `${call.now}` };
  });
  // Removes the whole list of the account; getRecentSearches then falls back to an empty one.
  patients.delete(endpoints.RECENT_SEARCH_CLEAR, ({ state, account }: PatientCall) => {
    delete state.searchTerms[account.id];
    return {};
  });
};

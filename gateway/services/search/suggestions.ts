import { findByText } from '../../doctors/find.ts';
import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { findCare } from '../../homecare/find.ts';
import { groupOf } from '../../homecare/catalogue.ts';
import { findProducts } from '../../pharmacy/find.ts';
import { productItem } from '../../pharmacy/records.ts';
import { search } from '../../search.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { specialities } from '../../seed/doctors/specialities.ts';
import { partnerPackages } from '../../seed/partnerPackages.ts';

const MOST = 6;

/** What somebody may mean who types this. The categories are read by name, so they aren't translated. */
function suggest({ country, translate }: VisitorCall, text = '') {
  const found = findByText(country, text);
  return {
    suggestions: [
      ...found.specialities.map(speciality => ({
        categoryName: 'Specialities',
        id: speciality.id,
        name: translate(speciality),
      })),
      ...found.doctors.slice(0, MOST).map(({ id, name, speciality }) => ({
        categoryName: 'Doctors',
        id,
        name: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
        specialization: translate(speciality),
      })),
      ...found.clinics.map(({ id, name, kind }) => ({
        categoryName: 'Facilities',
        id,
        name: translate(name),
        hospitalType: translate({ en: kind, ar: kind === 'Hospital' ? 'مستشفى' : 'عيادة' }),
      })),
    ],
  };
}

/** Likewise for the search over everything: each part of the application has a group and links of its own. */
function suggestAnywhere(call: VisitorCall) {
  const { q = '', moduleType } = call.query;
  const isWanted = (code: string) => !moduleType || moduleType.toLowerCase() === code.toLowerCase();
  return {
    ...(isWanted('TeleConsultation') && { 0: suggestDoctors(call, q) }),
    ...(isWanted('Epharmacy') && { 1: suggestMedicines(call, q) }),
    ...(isWanted('HomeCare') && { 2: suggestCare(call, q) }),
    ...(isWanted('Carevia') && { 3: suggestPartnerPackages(call, q) }),
  };
}

function suggestMedicines(call: VisitorCall, q: string) {
  const { translate } = call;
  const suggestions = findProducts(q)
    .slice(0, MOST)
    .map(ware => productItem(call, ware))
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
  const suggestions = findCare(q)
    .slice(0, MOST)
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
  const { found } = search(q, fits => ({
    found: partnerPackages.filter(({ name }) => fits(name.en, name.ar)),
  }));
  const suggestions = found.map(({ id, name, picture }) => ({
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
  const found = findByText(country, q);
  const suggestions = [
    ...found.specialities.map(speciality => ({
      url: `/s/${encodeURIComponent(translate(speciality).replaceAll(' ', '-'))}`,
      type: 'speciality',
      title: translate(speciality),
      subTitle: translate({ en: 'Speciality', ar: 'تخصص' }),
    })),
    ...found.doctors.slice(0, MOST).map(({ id, name, speciality }) => ({
      url: `/d/${id}`,
      type: 'practitioner',
      title: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
      subTitle: translate(speciality),
    })),
    ...found.clinics.slice(0, MOST).map(({ id, name, area, city }) => ({
      url: `/f/${id}`,
      type: 'facility',
      title: translate(name),
      subTitle: translate({ en: `${area.en}, ${city.en}`, ar: `${area.ar}، ${city.ar}` }),
    })),
    ...found.packages.slice(0, MOST).map(({ id, name }) => ({
      url: `/packages/details/${id}`,
      type: 'package',
      title: translate(name),
      subTitle: translate({ en: 'Health package', ar: 'باقة صحية' }),
    })),
  ];
  const displayText = translate({ en: 'Doctors and clinics', ar: 'الأطباء والعيادات' });
  return { moduleType: 'TeleConsultation', displayText, requestFrom: 'search', suggestions };
}

/** What many look for beside doctors. */
const popular = [
  { moduleType: 'Epharmacy', en: 'Vitamin D', ar: 'فيتامين د' },
  { moduleType: 'Epharmacy', en: 'Paracetamol', ar: 'باراسيتامول' },
  { moduleType: 'Epharmacy', en: 'Sun care', ar: 'واقي شمس' },
  { moduleType: 'HomeCare', en: 'Blood test', ar: 'فحص الدم' },
  { moduleType: 'HomeCare', en: 'Physiotherapy', ar: 'العلاج الطبيعي' },
  { moduleType: 'Carevia', en: 'Heart check-up', ar: 'فحص القلب' },
];

/** Words to search by: those that fit what is typed, one's own last ones, and those of many. */
export const suggestions: Service = ({ visitors, patients }, at) => {
  visitors.get(at.TELE_SEARCH_AUTO_SUGGESTION + at.GET_AUTO_SUGGESTION_SEARCHES, call =>
    suggest(call, call.query.q),
  );
  visitors.get(at.BASE_URL + at.GET_SEARCH_AUTOSUGGESTIONS, call => suggest(call, call.query.query));

  visitors.get(at.GET_GLOBAL_BY_AUTOSUGGEST, suggestAnywhere);

  visitors.get(at.GET_TRENDING_AUTOSUGGEST, ({ country, translate }) => ({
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
      ...popular.map(({ moduleType, ...words }) => ({ searchKeyword: translate(words), moduleType })),
    ],
  }));

  const termsOf = ({ state, account }: VisitorCall) => (account && state.searchTerms[account.id]) ?? [];
  visitors.get(at.GET_RECENT_SEARCH_AUTOSUGGEST, call => ({
    recentSuggestions: termsOf(call).filter(
      ({ moduleType }) =>
        !call.query.moduleType || `${moduleType}`.toLowerCase() === call.query.moduleType.toLowerCase(),
    ),
  }));
  visitors.post(at.SEARCH_TERM + at.SEARCH_TERM_ENDPOINT, call => {
    const { state, account, body } = call;
    if (account) {
      const others = termsOf(call).filter(({ searchKeyword }) => searchKeyword !== body.searchKeyword);
      state.searchTerms[account.id] = [body, ...others].slice(0, MOST);
    }
    return { correlationId: `${call.now}` };
  });
  patients.delete(at.RECENT_SEARCH_CLEAR, ({ state, account }: PatientCall) => {
    delete state.searchTerms[account.id];
    return {};
  });
};

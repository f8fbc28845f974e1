import { figures } from '../../src/base/pictures/figures.ts';
import { forest, gold, green, neutral, orange } from '../../src/base/theme/colors.ts';
import { toSvgPaths } from '../drawings.ts';

const brand = green._700;
const { white } = neutral;

const frame = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 600"><circle cx="300" cy="300" r="270" fill="${green.medium}"/>${drawing}</svg>`;

const cross = (x: number, y: number, size: number, colour: string) => {
  const arm = size / 3;
  return `<path fill="${colour}" d="M${x - arm / 2} ${y - size / 2}h${arm}v${arm}h${arm}v${arm}h${-arm}v${arm}h${-arm}v${-arm}h${-arm}v${-arm}h${arm}z"/>`;
};

const heart = (x: number, y: number, scale: number, colour: string) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" fill="${colour}" d="M0 30C-40 0-34-32-14-32-5-32 0-25 0-20 0-25 5-32 14-32 34-32 40 0 0 30z"/>`;

/** The pictures of the slides for new users, by file name. */
export const slidePictures: Record<string, string> = {
  doctor: frame(`
    <clipPath id="screen"><rect x="194" y="109" width="212" height="382" rx="22"/></clipPath>
    <rect x="180" y="95" width="240" height="410" rx="34" fill="${forest}"/>
    <g clip-path="url(#screen)">
      <rect x="194" y="109" width="212" height="382" fill="${white}"/>
      <circle cx="300" cy="300" r="130" fill="${green.medium}"/>
      <g transform="translate(300 332) scale(3.2)">${toSvgPaths(figures.doctor)}</g>
    </g>
    <path fill="${white}" d="M412 150h88a24 24 0 0 1 24 24v52a24 24 0 0 1-24 24h-54l-34 30z"/>
    ${heart(468, 203, 0.8, orange._700)}`),
  pharmacy: frame(`
    <path fill="none" stroke="${forest}" stroke-width="14" stroke-linecap="round" d="M250 232v-34a50 50 0 0 1 100 0v34"/>
    <path fill="${brand}" d="M180 228h240l24 262a20 20 0 0 1-20 22H176a20 20 0 0 1-20-22z"/>
    <path fill="${forest}" opacity=".25" d="M180 228h240l4 44H176z"/>
    <circle cx="300" cy="390" r="66" fill="${white}"/>${cross(300, 390, 78, brand)}
    <g transform="rotate(-28 452 190)"><rect x="412" y="170" width="84" height="40" rx="20" fill="${white}"/>
      <path fill="${orange._700}" d="M454 170h22a20 20 0 0 1 0 40h-22z"/></g>
    <circle cx="142" cy="200" r="24" fill="${white}"/><path stroke="${neutral._100}" stroke-width="5" d="M126 200h32"/>
    <circle cx="476" cy="290" r="15" fill="${gold._800}"/>`),
  records: frame(`
    <rect x="162" y="130" width="276" height="370" rx="28" fill="${forest}"/>
    <rect x="182" y="158" width="236" height="322" rx="14" fill="${white}"/>
    <rect x="240" y="106" width="120" height="56" rx="18" fill="${gold._800}"/>
    ${heart(300, 246, 1.5, orange._700)}
    <path fill="none" stroke="${brand}" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" d="M206 352h46l18-36 30 72 24-54 12 18h58"/>
    <path stroke="${neutral._100}" stroke-width="12" stroke-linecap="round" d="M212 420h176M212 450h110"/>
    <circle cx="430" cy="456" r="52" fill="${brand}"/>
    <path fill="none" stroke="${white}" stroke-width="12" stroke-linecap="round" stroke-linejoin="round" d="M406 457l18 18 32-36"/>`),
};

/** The slides for new users, in their order. */
export const slides = [
  {
    picture: 'doctor',
    title: { en: 'Your doctor, wherever you are', ar: 'طبيبك معك أينما كنت' },
    description: {
      en: 'Book a visit to the clinic, or talk to a doctor by video.',
      ar: 'احجز موعدًا في العيادة أو تحدث مع طبيب بالفيديو.',
    },
  },
  {
    picture: 'pharmacy',
    title: { en: 'The pharmacy comes to you', ar: 'الصيدلية تصل إليك' },
    description: {
      en: 'Order your medicines and have them at your door.',
      ar: 'اطلب أدويتك لتصلك إلى باب منزلك.',
    },
  },
  {
    picture: 'records',
    title: { en: 'Your health in one place', ar: 'صحتك في مكان واحد' },
    description: {
      en: 'Results, prescriptions and records of the whole family.',
      ar: 'نتائج الفحوصات والوصفات والسجلات الطبية لجميع أفراد العائلة.',
    },
  },
];

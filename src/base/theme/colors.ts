// All colours of the app. The themes define what they are used for.

const middleGrey = '#6E7174';
const brand = '#008158';
const lightGreen = '#E6F2EE';
const palestGreen = '#F3FCF9';

export const neutral = {
  black: '#000000',
  _backdrop: '#142433B2',
  _900: '#1E1E1E',
  _800: '#31363C',
  _700: '#595959',
  _600: '#607285',
  _500: '#78909C',
  _400: middleGrey,
  _300: '#8195AC',
  _200: middleGrey,
  _100: '#D9D9D9',
  _50: '#E7E7E7',
  _25: '#F7F9FA',
  white: '#FFFFFF',
};

/** The border of input fields, which must be visible on all light backgrounds. */
export const fieldBorder = neutral._500;

export const green = {
  _900: brand,
  _800: brand,
  _700: brand,
  _400: brand,
  medium: lightGreen,
  off: palestGreen,
  light: palestGreen,
};
/** For text on light green, where the brand's green has too little contrast. */
export const forest = '#00593D';
export const navy = { _1000: '#031A32', _950: '#172048' };

const scarlet = '#CC3229';
const blush = '#FEF3F2';
export const red = { _900: scarlet, _800: scarlet, _700: scarlet, _50: blush, _25: blush };

const tangerine = '#F16615';
const peach = '#FFF1EA';
export const orange = { _900: tangerine, _800: tangerine, _700: tangerine, _50: peach, _25: peach };

/** A soft colour for screens that users look at for minutes. */
export const apricot = '#F2CAAD';

export const wine = '#8E1F18';

export const pink = { light: '#F9F5FF' };
export const gold = { dark: '#914E0A', _900: '#B05F0C', _800: '#B9811C', _50: '#F2EADA', _25: '#FAF6F0' };

const cream = '#FFFCEA';
export const yellow = { _600: '#F9AB00', _500: '#F8B900', _400: '#F9C200', _50: cream, _25: cream };

/** Dark enough for small text in this colour, and for white text on it. */
export const petrol = '#07687F';

const lagoon = '#0B95B7';
const ice = '#E7F4F8';
export const teal = { _900: lagoon, _800: lagoon, _700: lagoon, _50: ice, _25: ice };

export const skeleton = { solid: '#EBEAEA', gradient: 'rgba(235, 234, 234, 0.05)' };

/** The colours of people in drawings. */
export const figure = {
  fair: '#F2C9A8',
  tan: '#D69E76',
  brown: '#9A6544',
  hair: '#2E2A2B',
  lips: '#A8483A',
  blush: '#E0705A',
};

/** The skin and hair colours from which portraits are composed. */
export const complexions = {
  skins: ['#F3D3B8', '#E2B48D', '#C98F66', '#A9714B'],
  hairs: ['#3A2A20', '#5A3B26', '#2B2A33', '#7A4E2D'],
};

/** The sky behind the greeting, by time of day: first the colour at the top, then at the horizon. */
export const sky = {
  morning: ['#CFEAF2', '#FDF1DC'],
  afternoon: ['#BFE3F0', '#EAF6F3'],
  evening: ['#F3D9D3', '#FCE8C8'],
  night: ['#0B2340', '#28486B'],
} as const;

/** Logos of other companies, which have to keep their colours. */
export const brands = {
  google: { blue: '#4285F4', green: '#34A853', yellow: '#FBBC05', red: '#EA4335' },
  facebook: '#1877F2',
  instagram: ['#FEB13C', '#DD2A7B', '#5B51D8'],
  tiktok: ['#25F4EE', '#FE2C55'],
  youtube: '#FF0000',
  snapchat: '#FFFC00',
} as const;

import { gold, green, neutral, orange, sky, yellow } from '../../src/base/theme/colors.ts';

const brand = green._700;
const { white } = neutral;

const scene = (skyColors: readonly [string, string], movements: string, drawing: string) => `
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 844" preserveAspectRatio="xMidYMid slice">
    <style>${movements} @media (prefers-reduced-motion) { * { animation-duration: 1ms !important } }</style>
    <linearGradient id="air" x2="0" y2="1"><stop stop-color="${skyColors[0]}"/><stop offset="1" stop-color="${skyColors[1]}"/></linearGradient>
    <path fill="url(#air)" d="M0 0h390v844H0z"/>${drawing}
  </svg>`;

/** Animated pictures for the splash screen, by file name. */
export const splashPictures: Record<string, string> = {
  heartbeat: scene(
    [white, green.medium],
    `.ring { transform-origin: 195px 400px; animation: grow 1.5s ease-out infinite }
    .late { animation-delay: .5s }
    .heart { transform-origin: 195px 400px; animation: beat 1.5s infinite }
    .line { stroke-dasharray: 700; animation: draw 2.6s ease-in-out both }
    @keyframes grow { from { transform: scale(.5); opacity: .5 } to { transform: scale(1.5); opacity: 0 } }
    @keyframes beat { 0%, 30%, to { transform: none } 12%, 42% { transform: scale(1.1) } }
    @keyframes draw { from { stroke-dashoffset: 700 } to { stroke-dashoffset: 0 } }`,
    `<circle class="ring" cx="195" cy="400" r="120" fill="${brand}"/>
    <circle class="ring late" cx="195" cy="400" r="120" fill="${brand}"/>
    <circle cx="195" cy="400" r="84" fill="${white}"/>
    <path class="heart" fill="${orange._700}" d="M195 444c-64-44-54-84-24-84 13 0 21 9 24 17 3-8 11-17 24-17 30 0 40 40-24 84z"/>
    <path class="line" fill="none" stroke="${brand}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"
      d="M0 600h120l18-40 30 84 28-104 20 60h174"/>`,
  ),
  sunrise: scene(
    sky.morning,
    `.sun { animation: rise 2.4s ease-out both } @keyframes rise { from { transform: translateY(260px) } }`,
    `<g class="sun"><circle cx="195" cy="380" r="120" fill="${yellow._400}" opacity=".2"/>
    <circle cx="195" cy="380" r="74" fill="${yellow._400}"/></g>
    <path fill="${gold._50}" d="M0 560c70-34 130-28 200 0s130 20 190-12v296H0z"/>
    <rect x="135" y="556" width="120" height="110" rx="8" fill="${brand}"/>
    <path stroke="${white}" stroke-width="11" stroke-linecap="round" d="M195 580v40M175 600h40"/>
    <path fill="${green.medium}" d="M0 660c90-34 150-30 230-18 70 10 110 16 160 0v202H0z"/>`,
  ),
};

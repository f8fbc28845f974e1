/** One flag each, as the text of an SVG. */
declare module 'country-flag-icons/string/3x2/*' {
  const flag: string;
  export default flag;
}

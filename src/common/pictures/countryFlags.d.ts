/** One flag each, as the text of an SVG. */
declare module '*/country-flag-icons/string/3x2/SA.js' {
  const flag: string;
  export default flag;
}
declare module '*/country-flag-icons/string/3x2/AE.js' {
  const flag: string;
  export default flag;
}

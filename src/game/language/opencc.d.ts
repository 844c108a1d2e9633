declare module 'opencc-js/dict/STCharacters' {
  /** "simplified traditional …" entries, separated by "|". */
  const pairs: string;
  export default pairs;
}

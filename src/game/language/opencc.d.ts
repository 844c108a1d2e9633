declare module 'opencc-js/dict/STCharacters' {
  /** Entries in the form "simplified traditional …", separated by "|". */
  const pairs: string;
  export default pairs;
}

declare module 'opencc-js/dict/STCharacters' {
  /** Entries in the form "simplified traditional …", separated by "|". */
  const pairs: string;
  export default pairs;
}

declare module 'opencc-js/dict/TWVariants' {
  /** Entries in the form "rare common", separated by "|". */
  const pairs: string;
  export default pairs;
}

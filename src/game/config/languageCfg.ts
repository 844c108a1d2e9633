import { TConfig } from './TConfig';

/** One text of the game: the key is the text as the sources write it. */
export interface LanguageRow {
  id: string;
  en?: string;
  vn?: string;
  jp?: string;
  kr?: string;
}

/** Texts are looked up by themselves: no id is named. */
export enum languageDefine {}

export class languageCfgReader extends TConfig<LanguageRow> {
  constructor() {
    super('language');
  }
}

import { TConfig } from './TConfig';

/** A text of the game with its translations. The key is the text as written in the source code. */
export interface LanguageRow {
  id: string;
  en?: string;
  vn?: string;
  jp?: string;
  kr?: string;
}

/** Empty, because the code looks up texts by their content, not by an id. */
export enum languageDefine {}

export class languageCfgReader extends TConfig<LanguageRow> {
  constructor() {
    super('language');
  }
}

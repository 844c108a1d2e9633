import { TConfig } from './TConfig';

/** A text of the game with its translations. `id` is the text as written in the source code. */
export interface LanguageRow {
  id: string;
  en?: string;
  vn?: string;
  jp?: string;
  kr?: string;
}

/** Empty, because the code looks up translations by the original text instead of an id. */
export enum languageDefine {}

export class languageCfgReader extends TConfig<LanguageRow> {
  constructor() {
    super('language');
  }
}

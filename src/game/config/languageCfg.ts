import { TConfig } from './TConfig';

/** A text in the game with its translations. `id` is the original text from the source code. */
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

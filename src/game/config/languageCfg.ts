import { TConfig } from './TConfig';

/** The languages into which all texts are translated, in the same order as in `Translation`. */
export const TRANSLATION_LANGUAGES = ['en', 'vn', 'jp', 'kr'] as const;

/** A text in the game with its translations. `id` is the original text from the source code. */
export interface LanguageRow extends Partial<Record<(typeof TRANSLATION_LANGUAGES)[number], string>> {
  id: string;
}

/** Empty, because the code looks up translations by the original text instead of an id. */
export enum languageDefine {}

export class languageCfgReader extends TConfig<LanguageRow> {
  constructor() {
    super('language');
  }
}

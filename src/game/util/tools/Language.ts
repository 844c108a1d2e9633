import { LanguageFun } from '#game/language/LanguageFun';

/** The game uses `LanguageFun` instead. */
export class Language extends LanguageFun {}

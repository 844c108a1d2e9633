import { LanguageFun } from '#game/language/LanguageFun';

export class Language extends LanguageFun {}

import { LanguageFun } from '#game/component/language/LanguageFun';

export class Language extends LanguageFun {}

import { director, Label, log, RichText } from '#engine';
import { formatStr } from './formatStr';
import { setTranslationTableName, translate, translateRichText } from './LanguageFun';

/** Fonts that the layouts use, but that aren't included in any build. */
const MISSING_FONT_NAMES = ['TTMaiHeiJ', 'TTZHUNCUYUANJ'];

function clearFontIfMissing(text: Label | RichText): boolean {
  if (director.hasFont || !MISSING_FONT_NAMES.includes(text.fontFamily)) return false;
  text.fontFamily = '';
  return true;
}

/**
 * Translates the texts of all labels and rich texts from now on. `tableName` is the name of the global variable that
 * contains the translations.
 */
function enableTranslations(tableName: string): void {
  log.info('initlang', tableName);
  setTranslationTableName(tableName);

  Label.transformText = (_label, text) => translate(text);
  Label.onLabelLoad = (label) => {
    if (clearFontIfMissing(label)) label.bold = true;
    const { string } = label;
    label.string = string;
    if (director.languageCode === 'jp') label.fontSize -= 3;
  };
  RichText.transformText = (_richText, text) => translateRichText(text, log.info);
  RichText.onRichTextLoad = (richText) => {
    clearFontIfMissing(richText);
    richText.string = translateRichText(richText.string, log.warn);
  };
}

globalThis.initlang = enableTranslations;
globalThis.formatStr = formatStr;

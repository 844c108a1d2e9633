import { director, Label, log, RichText } from '#engine';
import { formatStr } from './formatStr';
import { translate, translateMarkup, useTable } from './LanguageFun';

/** Fonts of the designs that no build carries. */
const MISSING_FONTS = ['TTMaiHeiJ', 'TTZHUNCUYUANJ'];

function dropMissingFont(text: Label | RichText): boolean {
  if (director.hasFont || !MISSING_FONTS.includes(text.fontFamily)) return false;
  text.fontFamily = '';
  return true;
}

/** From here on every text that reaches the screen is shown in the player's language. */
function installLanguage(tableName: string): void {
  log.info('initlang', tableName);
  useTable(tableName);

  Label.onSetText = (_label, text) => translate(text);
  Label.onLabelLoad = (label) => {
    if (dropMissingFont(label)) label.bold = true;
    const { string } = label;
    label.string = string;
    if (director.languageCode === 'jp') label.fontSize -= 3;
  };
  RichText.onSetText = (_richText, text) => translateMarkup(text, log.info);
  RichText.onRichTextLoad = (richText) => {
    dropMissingFont(richText);
    richText.string = translateMarkup(richText.string, log.warn);
  };
}

globalThis.initlang = installLanguage;
globalThis.formatStr = formatStr;

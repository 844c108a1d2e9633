import type { SpriteFrame } from '../assets';
import { Color } from '../core/color';
import type { TextStyle } from '../core/platform';
import type { TextSpan } from './breakIntoLines';

type StyleModifier = (style: TextStyle) => TextStyle;

const NAMED_COLORS: Record<string, string> = {
  white: '#ffffff',
  black: '#000000',
  red: '#ff0000',
  green: '#00ff00',
  blue: '#0000ff',
  yellow: '#ffff00',
  orange: '#ffa500',
  purple: '#800080',
  pink: '#ffc0cb',
  cyan: '#00ffff',
  magenta: '#ff00ff',
  gray: '#808080',
  grey: '#808080',
  brown: '#a52a2a',
};

/** How each tag changes the style of the text inside it. `value` is everything after the tag's name. */
const STYLE_TAG_PARSERS: Record<string, (value: string) => StyleModifier> = {
  color: (value) => {
    const color = parseColor(value);
    return (style) => (color ? { ...style, color } : style);
  },
  outline: (value) => {
    const color = parseColor(getTagAttribute(value, 'color') ?? '') ?? Color.BLACK.clone();
    const width = parsePositiveNumber(getTagAttribute(value, 'width')) ?? 1;
    return (style) => ({ ...style, outline: { color, width } });
  },
  b: () => (style) => ({ ...style, bold: true }),
  size: (value) => {
    const fontSize = parsePositiveNumber(value);
    return (style) =>
      fontSize ? { ...style, fontSize, lineHeight: (style.lineHeight / style.fontSize) * fontSize } : style;
  },
};

const TAG_PATTERN = /<(\/?)(color|c|outline|b|size|br|img)\b([^<>]*?)\/?>/gi;
const HTML_ENTITIES: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

/** Converts markup to styled spans. Unknown tags are displayed as text. */
export function parseMarkup(
  markup: string,
  baseStyle: TextStyle,
  getImage?: (name: string) => SpriteFrame | null,
): TextSpan[] {
  const spans: TextSpan[] = [];
  const openTags: { tag: string; change: StyleModifier }[] = [];
  let style = baseStyle;
  let end = 0;
  const addText = (text: string) => {
    if (text) spans.push({ text, style });
  };

  for (const match of markup.matchAll(TAG_PATTERN)) {
    const [whole, slash, name, rest] = match;
    const tag = name.toLowerCase();
    if (tag === 'c' && !slash) continue;
    addText(decodeHtmlEntities(markup.slice(end, match.index)));
    end = match.index + whole.length;
    if (tag === 'br') {
      addText('\n');
    } else if (tag === 'img') {
      const frame = getImage?.(getTagAttribute(rest, 'src') ?? '');
      if (frame) spans.push({ text: '', style, image: frame });
    } else {
      if (slash) closeTag(openTags, tag === 'c' ? 'color' : tag);
      else openTags.push({ tag, change: STYLE_TAG_PARSERS[tag](rest.replace(/^\s*=/, '').trim()) });
      style = openTags.reduce((changed, { change }) => change(changed), baseStyle);
    }
  }
  addText(decodeHtmlEntities(markup.slice(end)));
  return spans;
}

function decodeHtmlEntities(text: string): string {
  return text.replace(/&(lt|gt|amp|quot|apos);/g, (_entity, name: string) => HTML_ENTITIES[name]);
}

/** Closes the innermost open tag with this name, even if other tags were opened after it. */
function closeTag(openTags: { tag: string }[], tag: string): void {
  const at = openTags.findLastIndex((entry) => entry.tag === tag);
  if (at >= 0) openTags.splice(at, 1);
}

function getTagAttribute(text: string, name: string): string | undefined {
  return new RegExp(`(?:^|\\s)${name}\\s*=\\s*['"]?([^'"\\s]+)`, 'i').exec(text)?.[1];
}

function parsePositiveNumber(text: string | undefined): number | undefined {
  const value = Number.parseFloat(text ?? '');
  return value > 0 ? value : undefined;
}

function parseColor(text: string): Color | undefined {
  const value = text.replace(/['"]/g, '').toLowerCase();
  const hex = NAMED_COLORS[value] ?? value;
  return /^#([0-9a-f]{6}|[0-9a-f]{8})$/.test(hex) ? Color.fromHex(hex) : undefined;
}

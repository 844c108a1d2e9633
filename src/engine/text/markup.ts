import type { SpriteFrame } from '../assets';
import { Color } from '../core/color';
import type { TextStyle } from '../core/host';
import type { Span } from './lines';

type Change = (style: TextStyle) => TextStyle;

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

/** What each tag does to the text inside it; `value` = all after its name. */
const STYLE_TAGS: Record<string, (value: string) => Change> = {
  color: (value) => {
    const color = parseColor(value);
    return (style) => (color ? { ...style, color } : style);
  },
  outline: (value) => {
    const color = parseColor(attribute(value, 'color') ?? '') ?? Color.BLACK.clone();
    const width = positive(attribute(value, 'width')) ?? 1;
    return (style) => ({ ...style, outline: { color, width } });
  },
  b: () => (style) => ({ ...style, bold: true }),
  size: (value) => {
    const fontSize = positive(value);
    return (style) =>
      fontSize ? { ...style, fontSize, lineHeight: (style.lineHeight / style.fontSize) * fontSize } : style;
  },
};

const TAG = /<(\/?)(color|c|outline|b|size|br|img)\b([^<>]*?)\/?>/gi;
const ENTITIES: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

/** Turns markup into styled spans. Whatever is no known tag is text. */
export function parseMarkup(
  markup: string,
  base: TextStyle,
  image?: (name: string) => SpriteFrame | null,
): Span[] {
  const spans: Span[] = [];
  const open: { tag: string; change: Change }[] = [];
  let style = base;
  let end = 0;
  const say = (text: string) => {
    if (text) spans.push({ text, style });
  };

  for (const match of markup.matchAll(TAG)) {
    const [whole, slash, name, rest] = match as unknown as [string, string, string, string];
    const tag = name.toLowerCase();
    if (tag === 'c' && !slash) continue;
    say(decode(markup.slice(end, match.index)));
    end = match.index + whole.length;
    if (tag === 'br') {
      say('\n');
    } else if (tag === 'img') {
      const frame = image?.(attribute(rest, 'src') ?? '');
      if (frame) spans.push({ text: '', style, image: frame });
    } else {
      if (slash) close(open, tag === 'c' ? 'color' : tag);
      else open.push({ tag, change: STYLE_TAGS[tag](rest.replace(/^\s*=/, '').trim()) });
      style = open.reduce((changed, { change }) => change(changed), base);
    }
  }
  say(decode(markup.slice(end)));
  return spans;
}

/** Makes any text safe to stand between tags as it is. */
export function escapeMarkup(text: string): string {
  return text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
}

function decode(text: string): string {
  return text.replace(/&(lt|gt|amp|quot|apos);/g, (_entity, name: string) => ENTITIES[name]);
}

/** Closes the innermost open tag of its kind, whatever was opened since. */
function close(open: { tag: string }[], tag: string): void {
  const at = open.findLastIndex((entry) => entry.tag === tag);
  if (at >= 0) open.splice(at, 1);
}

function attribute(text: string, name: string): string | undefined {
  return new RegExp(`(?:^|\\s)${name}\\s*=\\s*['"]?([^'"\\s]+)`, 'i').exec(text)?.[1];
}

function positive(text: string | undefined): number | undefined {
  const value = Number.parseFloat(text ?? '');
  return value > 0 ? value : undefined;
}

function parseColor(text: string): Color | undefined {
  const value = text.replace(/['"]/g, '').toLowerCase();
  const hex = NAMED_COLORS[value] ?? value;
  return /^#([0-9a-f]{6}|[0-9a-f]{8})$/.test(hex) ? Color.hex(hex) : undefined;
}

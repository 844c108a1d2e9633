import { assets, SpriteFrame } from '../assets';
import type { Label } from './Label';

const FOLDER = 'img/digits';
/** Characters with a picture of another name. */
const NAMES: Record<string, string> = {
  '+': 'plus',
  '-': 'minus',
  '%': 'percent',
  '.': 'dot',
  ',': 'comma',
  '/': 'slash',
  '×': 'x',
  K: 'k',
  M: 'm',
  B: 'b',
  /** A critical hit's mark. */
  p: 'crit',
};
const CHARACTERS = `0123456789xkmb${Object.keys(NAMES).join('')}`;

/** By character code; filled when the pictures have come. */
const frames: (SpriteFrame | undefined)[] = [];
const waiting = new Set<Label>();
let state: 'none' | 'loading' | 'ready' = 'none';

/** Fetches the pictures at first need; the label is told when they are there. */
function load(label: Label): void {
  if (state === 'none' && assets.resources.paths(FOLDER, SpriteFrame).length === 0) return;
  waiting.add(label);
  if (state === 'loading') return;
  state = 'loading';
  assets.resources.loadDir(FOLDER, SpriteFrame, null, (error, list) => {
    state = error ? 'none' : 'ready';
    if (error) return;
    const byName = new Map(list.map((frame) => [frame.addRef().name, frame]));
    for (const character of CHARACTERS) {
      frames[character.charCodeAt(0)] = byName.get(NAMES[character] ?? character);
    }
    for (const waiter of waiting) waiter.changed();
    waiting.clear();
  });
}

/** Puts the text's digit pictures into `out` and tells how many; 0 = one is missing or still to come. */
export function spell(text: string, out: SpriteFrame[], label: Label): number {
  if (state !== 'ready') {
    load(label);
    return 0;
  }
  for (let i = 0; i < text.length; i++) {
    const frame = frames[text.charCodeAt(i)];
    if (!frame) return 0;
    out[i] = frame;
  }
  return text.length;
}

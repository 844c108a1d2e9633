import type { Node } from '#engine';
import { Manager } from '#game/manager/Manager';
import { PropType } from '../kinds';
import type { M20Prop } from './M20Prop';

const SIGN = 'VideoUnlockImg';

/** A glass bubble over a piece of the pack: [picture, turned by], by its shape. */
const BUBBLES: Record<number, [picture: string, angle: number] | undefined> = {
  21: ['gezi_bubble_03', 0],
  22: ['gezi_bubble_03', 90],
  31: ['gezi_bubble_01', 0],
  32: ['gezi_bubble_01', 90],
  33: ['gezi_bubble_02', 0],
  34: ['gezi_bubble_02', -90],
  35: ['gezi_bubble_02', -180],
  36: ['gezi_bubble_02', -270],
};

async function add(item: M20Prop, image: string, attributes: Record<string, unknown>): Promise<void> {
  const { node: parent } = item.img;
  const sign = await Manager.loader.loadSpriteImg(image, null, parent);
  // It may have been unlocked meanwhile.
  if (!item.isValid || item.isUnlock) sign.destroy();
  else sign.setAttribute({ parent, ...attributes });
}

/** The signs on a thing that asks for a video. */
export function setLockSigns(item: M20Prop, on: boolean): void {
  const { img, blockType, propType, blockSize } = item;
  for (const sign of img.node.children as Node[]) sign.destroy();
  if (!on) return;
  const bubble = propType === PropType.Block && BUBBLES[blockType];
  if (bubble) void add(item, `img/ModeBackpackHero/${bubble[0]}`, { zIndex: 1, angle: bubble[1] });
  const place = { x: -0.2 * blockSize.width, y: 0.3 * blockSize.height };
  void add(item, 'img/ui/icon_ads', { name: SIGN, zIndex: 2, scale: 0.8, ...place });
}

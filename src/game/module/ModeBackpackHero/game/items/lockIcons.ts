import type { Node } from '#engine';
import { Manager } from '#game/manager/Manager';
import { PropType } from '../definitions';
import type { M20Prop } from './M20Prop';

const LOCK_ICON_NODE_NAME = 'VideoUnlockImg';

/** Image and rotation of the glass bubble around a locked grid piece, keyed by shape ID. */
const BUBBLE_IMAGE_BY_SHAPE_ID: Record<number, [picture: string, angle: number] | undefined> = {
  21: ['gezi_bubble_03', 0],
  22: ['gezi_bubble_03', 90],
  31: ['gezi_bubble_01', 0],
  32: ['gezi_bubble_01', 90],
  33: ['gezi_bubble_02', 0],
  34: ['gezi_bubble_02', -90],
  35: ['gezi_bubble_02', -180],
  36: ['gezi_bubble_02', -270],
};

async function addLockIcon(item: M20Prop, image: string, attributes: Record<string, unknown>): Promise<void> {
  const { node: parent } = item.img;
  const icon = await Manager.loader.loadSpriteImg(image, null, parent);
  // The item may have been unlocked while the image was loading.
  if (!item.isValid || item.isUnlock) icon.destroy();
  else icon.setAttribute({ parent, ...attributes });
}

/** Shows or removes the icons on an item that requires a rewarded ad. */
export function setLockIconsVisible(item: M20Prop, on: boolean): void {
  const { img, blockType, propType, blockSize } = item;
  for (const icon of img.node.children as Node[]) icon.destroy();
  if (!on) return;
  const bubble = propType === PropType.Block && BUBBLE_IMAGE_BY_SHAPE_ID[blockType];
  if (bubble) void addLockIcon(item, `img/ModeBackpackHero/${bubble[0]}`, { zIndex: 1, angle: bubble[1] });
  const position = { x: -0.2 * blockSize.width, y: 0.3 * blockSize.height };
  void addLockIcon(item, 'img/ui/icon_ads', {
    name: LOCK_ICON_NODE_NAME,
    zIndex: 2,
    scale: 0.8,
    ...position,
  });
}

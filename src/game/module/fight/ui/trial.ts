import { Label, type Node, RichText, type Skeleton, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';

interface Offer {
  name: string;
  desc?: string;
  icon?: string;
}

export async function showFigure(skeleton: Skeleton, path = '', animation: string): Promise<void> {
  if (!(await wearSkeleton(skeleton, path))) return;
  if (!skeleton.setAnimation(0, animation, true)) skeleton.setAnimation(0, 'idle', true);
}

/** The skill or buff that comes with a trial; its box stays away when there is none. */
export function showOffer(box: Node, offer: Offer | undefined, iconPath: string): void {
  box.setActive(offer !== undefined);
  if (!offer) return;
  box.getComByPath(Label, 'name')!.string = offer.name;
  box.getComByPath(RichText, 'desc')!.text = offer.desc ?? '';
  void Manager.loader.loadSpriteToSprit(offer.icon ?? '', box.getComByPath(Sprite, iconPath)!, box);
}

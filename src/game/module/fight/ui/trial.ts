import { Label, type Node, RichText, type Skeleton, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { setSkeleton } from '#game/module/fight/entity/setSkeleton';

interface TrialOffer {
  name: string;
  desc?: string;
  icon?: string;
}

export async function showTrialSkeleton(skeleton: Skeleton, path = '', animation: string): Promise<void> {
  if (!(await setSkeleton(skeleton, path))) return;
  if (!skeleton.setAnimation(0, animation, true)) skeleton.setAnimation(0, 'idle', true);
}

/** Displays the skill or buff that comes with a hero or companion on trial. Hides the box if there is none. */
export function showTrialOffer(box: Node, offer: TrialOffer | undefined, iconPath: string): void {
  box.setActive(offer !== undefined);
  if (!offer) return;
  box.getComByPath(Label, 'name')!.string = offer.name;
  box.getComByPath(RichText, 'desc')!.text = offer.desc ?? '';
  void Manager.loader.loadSpriteToSprit(offer.icon ?? '', box.getComByPath(Sprite, iconPath)!, box);
}

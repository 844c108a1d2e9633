import { Label, type Node, RichText, type Skeleton, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';

interface TrialAbility {
  name: string;
  desc?: string;
  icon?: string;
}

export async function showTrialCharacter(skeleton: Skeleton, path = '', animation: string): Promise<void> {
  if (!(await loadSkeletonData(skeleton, path))) return;
  if (!skeleton.setAnimation(0, animation, true)) skeleton.setAnimation(0, 'idle', true);
}

/** Displays the skill or buff that comes with a hero or companion on trial. Hides the box if there is none. */
export function showTrialAbility(box: Node, ability: TrialAbility | undefined, iconPath: string): void {
  box.setActive(ability !== undefined);
  if (!ability) return;
  box.getComByPath(Label, 'name')!.string = ability.name;
  box.getComByPath(RichText, 'desc')!.text = ability.desc ?? '';
  void Manager.loader.loadSpriteToSprit(ability.icon ?? '', box.getComByPath(Sprite, iconPath)!, box);
}

import { Label, type Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { paint } from '../paint';
import type { Offer } from '../shop/offers';

/** An entry for everything in a box, in a list that begins with one to copy. */
export function showContents(list: Node, { boxReward = [] }: Offer): void {
  list.hideAllChildren();
  boxReward.forEach(([item, count], i) => {
    const entry = list.findOrAddChild(i).setActive(true);
    paint(entry.getComByChild(Sprite, 'icon')!, iconOf(item));
    entry.getComByChild(Label, 'num')!.string = `x${count}`;
  });
}

/** Fragments of any piece of a rarity are a pile in its colour. */
function iconOf(item: number): string {
  const { fragments, buffmap } = ModeBackpackHeroModel.instance;
  const pile = fragments.includes(item) ? GameSeting.getRarity(buffmap[item]).framgimg : undefined;
  return pile ?? Cfg.CurrencyConfig.get(item)!.icon;
}

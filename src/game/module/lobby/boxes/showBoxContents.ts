import { Label, type Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { fillList } from '../fillList';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import type { Offer } from '../shop/offers';

/** Shows an entry for each item in a box. The first child of the list is the template. */
export function showBoxContents(list: Node, { boxReward = [] }: Offer): void {
  fillList(list, boxReward, (entry, [item, count]) => {
    loadImageIntoSprite(entry.getComByChild(Sprite, 'icon')!, getItemIconPath(item));
    entry.getComByChild(Label, 'num')!.string = `x${count}`;
  });
}

/**
 * Returns the icon of an item. General fragments, which fit any equipment of one rarity, are displayed as a pile in the
 * colour of that rarity.
 */
function getItemIconPath(item: number): string {
  const { fragments, buffmap } = ModeBackpackHeroModel.instance;
  const pileIcon = fragments.includes(item) ? GameSeting.getRarity(buffmap[item]).framgimg : undefined;
  return pileIcon ?? Cfg.CurrencyConfig.get(item)!.icon;
}

import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import type { Reward } from '#game/vo/Reward';
import type { GoodItemData } from './M20Gooditem';

/** Returns how to display a reward. Fragments use the icon of their hero or equipment, with a fragment badge. */
export function getRewardDisplayData({ id, num, type, rarity }: Reward): GoodItemData {
  const isfrag = type === GameSeting.GoodsType.Fragment;
  const fragmentOwner = isfrag ? Cfg.RoleUnlock.find({ id: Number(id) }) : undefined;
  const { blockImg, glowColor } = GameSeting.getRarity(fragmentOwner?.rarity ?? rarity ?? 0);
  return {
    path: fragmentOwner?.icon ?? Cfg.CurrencyConfig.get(id)?.icon ?? '',
    bgpath: blockImg,
    count: num,
    isfrag,
    glowColor,
  };
}

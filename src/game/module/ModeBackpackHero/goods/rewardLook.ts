import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import type { Reward } from '#game/vo/Reward';
import type { GoodItemData } from './M20Gooditem';

/** How a reward is shown. Fragments look like the thing that they belong to, and bear their mark. */
export function rewardLook({ id, num, type, rarity }: Reward): GoodItemData {
  const isfrag = type === GameSeting.GoodsType.Fragment;
  const thing = isfrag ? Cfg.RoleUnlock.find({ id: Number(id) }) : undefined;
  const { blockImg, light } = GameSeting.getRarity(thing?.rarity ?? rarity ?? 0);
  return {
    path: thing?.icon ?? Cfg.CurrencyConfig.get(id)?.icon ?? '',
    bgpath: blockImg,
    count: num,
    isfrag,
    light,
  };
}

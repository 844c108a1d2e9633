import type { CardPoolSettings } from '#game/module/fight/buff/cards';
import { poolType } from '../game/enums';

const WEAPON_CARD_POOL_TYPES: number[] = [poolType.DragonBall, poolType.HighBuff, poolType.InitialWeapon];

export const getCardChoiceTitle = (pool: number, counters: CardPoolSettings | undefined): string =>
  counters?.title || (WEAPON_CARD_POOL_TYPES.includes(pool) ? '请选择武器' : '选择强化属性');

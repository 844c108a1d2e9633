import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RecordVo } from '#game/vo/RecordVo';
import { poolType } from './kinds';

/** How often a fight's choices of one pool may still be drawn anew or taken whole, and what stands above them. */
export interface PoolCounter {
  /** New draws for a video. */
  resetNum: number;
  /** Choices taken whole, for a video. */
  getAll: number;
  freeResetNum: number;
  title: string;
  titleBg?: string;
}

const counter = (
  resetNum: number,
  getAll: number,
  freeResetNum: number,
  title = '选择强化属性',
  titleBg?: string,
): PoolCounter => ({ resetNum, getAll, freeResetNum, title, titleBg });

const WEAPON = '请选择武器';
const GLOBAL = '选择全局增益';
const GOLDEN = '哇!金色传说!';
const LAST_STAND = '体面吧!屠龙勇士';

/** What one fight counts; it is never stored. */
export class RecordData extends RecordVo.Data {
  poolADMap: Record<number, PoolCounter> = {
    [poolType.NormalBuff]: counter(3, 1, 3),
    [poolType.HighBuff]: counter(1, 0, 1, WEAPON),
    [poolType.Pumpkin]: counter(1, 0, 1),
    [poolType.DragonBall]: counter(1, 0, 1, WEAPON),
    [poolType.InitialWeapon]: counter(2, 0, 3, WEAPON),
    [poolType.goldMineBox]: counter(0, 3, 0),
    [Item.boxBuffDrop]: counter(2, 1, 1),
    10000: counter(1, 1, 2, GLOBAL),
    10001: counter(1, 1, 2, GLOBAL),
    20000: counter(0, 0, 0, GOLDEN),
    20001: counter(0, 0, 0, GOLDEN),
    30001: counter(0, 0, 0, '选择恶魔祝福', 'img/ModeChains/ui/img_btembx'),
    40024: counter(1, 0, 0, LAST_STAND),
    40025: counter(1, 0, 0, LAST_STAND),
    40026: counter(1, 0, 0, LAST_STAND),
    40027: counter(1, 0, 0, LAST_STAND),
    999999999: counter(0, 0, 0),
  };
  /** Gold-mine boxes that the player declined since the last one came: the next is one of the big ones. */
  isGoldMineBoxGiveUp = 0;
  /** Row of the switch `goldMineBox`. */
  goldMineBoxIndex = 0;
  freeTime = 1;
  killNum = 0;
  countdownTime = 0;
  ADNum = 0;
}

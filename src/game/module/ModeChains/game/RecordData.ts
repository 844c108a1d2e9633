import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { CardPoolCounters } from '#game/module/fight/buff/cards';
import { RecordVo } from '#game/vo/RecordVo';
import { poolType } from './enums';

const createCardPoolCounters = (
  resetNum: number,
  getAll: number,
  freeResetNum: number,
  title = '选择强化属性',
  titleBg?: string,
): CardPoolCounters => ({ resetNum, getAll, freeResetNum, title, titleBg });

const WEAPON_CHOICE_TITLE = '请选择武器';
const GLOBAL_BUFF_CHOICE_TITLE = '选择全局增益';
const GOLDEN_CARD_CHOICE_TITLE = '哇!金色传说!';
const LAST_STAND_CHOICE_TITLE = '体面吧!屠龙勇士';

/** Data of a single fight, which is never saved. */
export class RecordData extends RecordVo.Data {
  poolADMap: Record<number, CardPoolCounters> = {
    [poolType.NormalBuff]: createCardPoolCounters(3, 1, 3),
    [poolType.HighBuff]: createCardPoolCounters(1, 0, 1, WEAPON_CHOICE_TITLE),
    [poolType.Pumpkin]: createCardPoolCounters(1, 0, 1),
    [poolType.DragonBall]: createCardPoolCounters(1, 0, 1, WEAPON_CHOICE_TITLE),
    [poolType.InitialWeapon]: createCardPoolCounters(2, 0, 3, WEAPON_CHOICE_TITLE),
    [poolType.goldMineBox]: createCardPoolCounters(0, 3, 0),
    [Item.boxBuffDrop]: createCardPoolCounters(2, 1, 1),
    10000: createCardPoolCounters(1, 1, 2, GLOBAL_BUFF_CHOICE_TITLE),
    10001: createCardPoolCounters(1, 1, 2, GLOBAL_BUFF_CHOICE_TITLE),
    20000: createCardPoolCounters(0, 0, 0, GOLDEN_CARD_CHOICE_TITLE),
    20001: createCardPoolCounters(0, 0, 0, GOLDEN_CARD_CHOICE_TITLE),
    30001: createCardPoolCounters(0, 0, 0, '选择恶魔祝福', 'img/ModeChains/ui/img_btembx'),
    40024: createCardPoolCounters(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40025: createCardPoolCounters(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40026: createCardPoolCounters(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40027: createCardPoolCounters(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    999999999: createCardPoolCounters(0, 0, 0),
  };
  /**
   * Number of times the player has declined a box's cards since the last box appeared. If it isn't 0, the next box is a
   * large one. `GoldMineBar` displays the boxes.
   */
  isGoldMineBoxGiveUp = 0;
  /** Index of the current box in the remote setting `goldMineBox`. */
  goldMineBoxIndex = 0;
  freeTime = 1;
  killNum = 0;
  countdownTime = 0;
  ADNum = 0;
}

import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { CardPoolSettings } from '#game/module/fight/buff/cards';
import { RecordVo } from '#game/vo/RecordVo';
import { poolType } from './enums';

const createCardPoolSettings = (
  resetNum: number,
  getAll: number,
  freeResetNum: number,
  title = '选择强化属性',
  titleBg?: string,
): CardPoolSettings => ({ resetNum, getAll, freeResetNum, title, titleBg });

const WEAPON_CHOICE_TITLE = '请选择武器';
const GLOBAL_BUFF_CHOICE_TITLE = '选择全局增益';
const GOLDEN_CARD_CHOICE_TITLE = '哇!金色传说!';
const LAST_STAND_CHOICE_TITLE = '体面吧!屠龙勇士';

/** Data of a single fight, which is never saved. */
export class RecordData extends RecordVo.Data {
  poolADMap: Record<number, CardPoolSettings> = {
    [poolType.NormalBuff]: createCardPoolSettings(3, 1, 3),
    [poolType.HighBuff]: createCardPoolSettings(1, 0, 1, WEAPON_CHOICE_TITLE),
    [poolType.Pumpkin]: createCardPoolSettings(1, 0, 1),
    [poolType.DragonBall]: createCardPoolSettings(1, 0, 1, WEAPON_CHOICE_TITLE),
    [poolType.InitialWeapon]: createCardPoolSettings(2, 0, 3, WEAPON_CHOICE_TITLE),
    [poolType.goldMineBox]: createCardPoolSettings(0, 3, 0),
    [Item.boxBuffDrop]: createCardPoolSettings(2, 1, 1),
    10000: createCardPoolSettings(1, 1, 2, GLOBAL_BUFF_CHOICE_TITLE),
    10001: createCardPoolSettings(1, 1, 2, GLOBAL_BUFF_CHOICE_TITLE),
    20000: createCardPoolSettings(0, 0, 0, GOLDEN_CARD_CHOICE_TITLE),
    20001: createCardPoolSettings(0, 0, 0, GOLDEN_CARD_CHOICE_TITLE),
    30001: createCardPoolSettings(0, 0, 0, '选择恶魔祝福', 'img/ModeChains/ui/img_btembx'),
    40024: createCardPoolSettings(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40025: createCardPoolSettings(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40026: createCardPoolSettings(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    40027: createCardPoolSettings(1, 0, 0, LAST_STAND_CHOICE_TITLE),
    999999999: createCardPoolSettings(0, 0, 0),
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

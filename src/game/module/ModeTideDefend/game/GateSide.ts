import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';

export enum Operator {
  Add = 1,
  Subtract = 2,
  Multiply = 3,
  Divide = 4,
  /** A random operator, which is hidden until the turret gets the value. */
  Unknown = 5,
}

export const HIDDEN_VALUE_TEXT = '？';

/** The current value of one side of a gate. */
export interface SideBonus {
  bonusAmount: number;
  sign: Operator;
  text: string;
}

const { skilldam: DAMAGE, barrageNum: BULLET_COUNT, cd: SHOT_INTERVAL } = GameatrDefine;
const OPERATOR_SYMBOLS: Record<Operator, string> = { 1: '+', 2: '-', 3: '×', 4: '÷', 5: '' };
/** Maximum number of additional bullets that a gate offers. */
const MAX_EXTRA_BULLETS_PER_GATE = 8;
/** Maximum number of bullets that the turret fires at once. */
const MAX_TURRET_BULLETS_PER_SHOT = 64;
const MIN_SHOT_INTERVAL_SECONDS = 0.02;

/** One side of a gate. Each volley (all bullets of one shot) that hits this side increases its value by one. */
export class GateSide {
  /** Starts at 1 and increases with each volley that hits this side. */
  bonusFromHits = 1;
  private readonly buff: Readonly<BuffRow>;
  private readonly tableSign: Operator;
  private readonly baseAmount: number;
  /** Maximum difference between `baseAmount` and the random amounts that the gate displays. */
  private readonly spread: number;

  /**
   * Creates a side from an entry of the column `buffList`: a buff, an operator, an amount and optionally a spread. If
   * the entry contains a list of amounts, one of them is picked at random.
   */
  constructor(entry: readonly (number | number[])[]) {
    const [buff, sign, amount, spread = 0] = entry as [number, Operator, number | number[], number?];
    this.buff = ModeCfg.Buff.get(buff)!;
    this.tableSign = sign;
    this.baseAmount = Array.isArray(amount) ? amount[Game.randomInt(0, amount.length - 1)] : amount;
    this.spread = spread;
  }

  get hasNoEffect(): boolean {
    return this.baseAmount === 0;
  }

  /** Returns the current value. If the row defines a spread, each call picks a new random amount. */
  getChangeBuffNum(): SideBonus {
    const { baseAmount, spread, tableSign } = this;
    const { name, attr } = this.buff;
    const value = spread
      ? Math.floor(Manager.random.randomDouble(baseAmount - spread, baseAmount + spread))
      : baseAmount;
    const isLoss = tableSign === Operator.Subtract || tableSign === Operator.Divide;
    let amount = this.bonusFromHits + (isLoss ? -value : value);
    if (amount === 0) {
      this.bonusFromHits++;
      amount = 1;
    }
    const isAddition = tableSign === Operator.Add || tableSign === Operator.Subtract;
    if (attr[0] === BULLET_COUNT && isAddition) amount = Math.min(amount, MAX_EXTRA_BULLETS_PER_GATE);
    if (tableSign === Operator.Unknown)
      return { bonusAmount: amount, sign: this.pickRandomOperator(), text: HIDDEN_VALUE_TEXT };
    // Enough hits turn a loss into a gain.
    const sign: Operator = isLoss && amount > 0 ? tableSign - 1 : tableSign;
    return {
      bonusAmount: amount,
      sign,
      text: formatStr('%s%s%d', name, OPERATOR_SYMBOLS[sign], Math.abs(amount)),
    };
  }

  private pickRandomOperator(): Operator {
    return Game.randomInt(
      this.buff.attr[0] === SHOT_INTERVAL ? Operator.Multiply : Operator.Add,
      Operator.Divide,
    );
  }

  /**
   * Applies the value to the turret's skill for the rest of the fight. A larger `weakening` reduces the effect on the
   * interval between shots.
   */
  setRealValue(skill: BaseSkill, { bonusAmount, sign }: SideBonus, weakening = 1): void {
    const config = skill.skillCfg;
    const [attribute] = this.buff.attr;
    const isAddition = sign === Operator.Add || sign === Operator.Subtract;
    const factor = Math.abs(bonusAmount);
    if (attribute === DAMAGE) {
      let damage = config.dam;
      if (isAddition) damage += bonusAmount;
      else if (sign === Operator.Multiply) damage *= factor;
      else damage /= factor;
      // Bullets with negative damage would heal.
      config.dam = Math.max(1, Math.ceil(damage));
    } else if (attribute === BULLET_COUNT && isAddition) {
      config.barrageNum = Math.min(config.barrageNum + bonusAmount, MAX_TURRET_BULLETS_PER_SHOT);
    } else if (attribute === SHOT_INTERVAL && sign === Operator.Multiply) {
      const newInterval = config.cd / factor;
      config.cd = Math.max(
        MIN_SHOT_INTERVAL_SECONDS,
        ((weakening - 1) * (config.cd - newInterval)) / weakening + newInterval,
      );
    } else if (attribute === SHOT_INTERVAL && sign === Operator.Divide) {
      config.cd *= factor;
    }
    skill.checkGain();
  }
}

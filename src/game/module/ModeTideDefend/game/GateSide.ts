import { GameatrDefine } from '#game/config/GameatrDefine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';

export enum Sign {
  Plus = 1,
  Minus = 2,
  Times = 3,
  Divided = 4,
  /** Nobody knows before he has it. */
  Unknown = 5,
}

/** Shown in place of what nobody knows yet. */
export const SECRET = '？';

/** What a side is worth at the moment. */
export interface Worth {
  amount: number;
  sign: Sign;
  text: string;
}

const { skilldam: DAMAGE, barrageNum: SHOTS, cd: PACE } = GameatrDefine;
const SIGNS: Record<Sign, string> = { 1: '+', 2: '-', 3: '×', 4: '÷', 5: '' };
/** More shots than these a gate doesn't offer, nor the turret fire. */
const MOST_OFFERED = 8;
const MOST_SHOTS = 64;
/** Fastest interval, in seconds. */
const FASTEST = 0.02;

/** One side of a gate: every volley that hits it makes it better by one, and the turret below takes what it has become. */
export class GateSide {
  /** Volleys that have hit it, and one. */
  hits = 1;
  private readonly amount: number;

  /** Of a list of amounts each gate has one. */
  constructor(private readonly row: readonly (number | number[])[]) {
    const [, , amount] = row;
    this.amount = Array.isArray(amount) ? amount[Game.randomInt(0, amount.length - 1)] : amount;
  }

  private get buff() {
    return ModeCfg.Buff.get(this.row[0] as number)!;
  }

  get isEmpty(): boolean {
    return this.amount === 0;
  }

  /** Sides whose amount is spread are drawn anew each time. */
  getChangeBuffNum(): Worth {
    const { name, attr } = this.buff;
    const [, written, , spread = 0] = this.row as [number, Sign, number, number?];
    const value = spread
      ? Math.floor(Manager.random.randomDouble(this.amount - spread, this.amount + spread))
      : this.amount;
    const isLoss = written === Sign.Minus || written === Sign.Divided;
    let amount = this.hits + (isLoss ? -value : value);
    if (amount === 0) {
      this.hits++;
      amount = 1;
    }
    const isSum = written === Sign.Plus || written === Sign.Minus;
    if (attr[0] === SHOTS && isSum) amount = Math.min(amount, MOST_OFFERED);
    if (written === Sign.Unknown) return { amount, sign: this.surprise(), text: SECRET };
    // Shot beyond nothing, a loss becomes a gain.
    const sign: Sign = isLoss && amount > 0 ? written - 1 : written;
    return { amount, sign, text: formatStr('%s%s%d', name, SIGNS[sign], Math.abs(amount)) };
  }

  private surprise(): Sign {
    return Game.randomInt(this.buff.attr[0] === PACE ? Sign.Times : Sign.Plus, Sign.Divided);
  }

  /** Changes the skill for the rest of the fight. `weakening` keeps more of the old interval, the larger it is. */
  setRealValue(skill: BaseSkill, { amount, sign }: Worth, weakening = 1): void {
    const own = skill.skillCfg;
    const isSum = sign === Sign.Plus || sign === Sign.Minus;
    const size = Math.abs(amount);
    if (this.buff.attr[0] === DAMAGE) {
      const damage = isSum ? own.dam + amount : sign === Sign.Times ? own.dam * size : own.dam / size;
      // Below it shots would heal.
      own.dam = Math.max(1, Math.ceil(damage));
    } else if (this.buff.attr[0] === SHOTS) {
      if (isSum) own.barrageNum = Math.min(own.barrageNum + amount, MOST_SHOTS);
    } else if (this.buff.attr[0] === PACE && sign === Sign.Times) {
      const fast = own.cd / size;
      own.cd = Math.max(FASTEST, ((weakening - 1) * (own.cd - fast)) / weakening + fast);
    } else if (this.buff.attr[0] === PACE && sign === Sign.Divided) {
      own.cd *= size;
    }
    skill.checkGain();
  }
}

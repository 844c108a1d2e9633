/**
 * The stats of a fighter. Most of them have a base value and a bonus. Ratios are in units of 1/10,000. The game uses
 * `Property.Vo` in `module/fight/util/` instead.
 */
export class Property {
  baseHp = 0;
  extraHpRatio = 0;
  baseAttack = 0;
  extraAttackRatio = 0;
  reduceAttackRatio = 0;
  baseCritPer = 0;
  extraCritPer = 0;
  baseCritRatio = 15000;
  extraCritRatio = 0;
  baseResitCrit = 0;
  extraResitCrit = 0;
  baseHitRatio = 10000;
  extraHitRatio = 0;
  baseMissRatio = 0;
  extraMissRatio = 0;
  baseCtrlRatio = 0;
  extraCtrlRatio = 0;
  baseResitCtrl = 0;
  extraResitCtrl = 0;

  get hp(): number {
    return Math.ceil((this.baseHp * (10000 + this.extraHpRatio)) / 10000);
  }

  get attack(): number {
    return Math.ceil((this.baseAttack * (10000 + this.extraAttackRatio)) / 10000);
  }

  get critPer(): number {
    return this.baseCritPer + this.extraCritPer;
  }

  get critRatio(): number {
    return this.baseCritRatio + this.extraCritRatio;
  }

  get resitCrit(): number {
    return this.baseResitCrit + this.extraResitCrit;
  }

  get hitRatio(): number {
    return this.baseHitRatio + this.extraHitRatio;
  }

  get missRatio(): number {
    return this.baseMissRatio + this.extraMissRatio;
  }

  get ctrlRatio(): number {
    return this.baseCtrlRatio + this.extraCtrlRatio;
  }

  get resitCtrl(): number {
    return this.baseResitCtrl + this.extraResitCtrl;
  }

  /** Sets all values to 0, except for the base hit ratio, which is reset to 100%. */
  reset(): void {
    for (const name of Object.keys(this) as (keyof this)[]) this[name] = 0 as this[keyof this];
    this.baseHitRatio = 10000;
  }
}

/** Buffs that depend on the backpack. The buff table refers to these classes by name. */

export * from './healingBuffs';
export * from './packChangingBuffs';
export * from './packStateBuffs';
export * from './skillUseBuffs';

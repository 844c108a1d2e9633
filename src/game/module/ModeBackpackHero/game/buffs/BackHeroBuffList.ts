/**
 * Buffs that depend on the backpack. Table rows refer to these classes by name, as they do to the buffs of all fights.
 */

export * from './healingBuffs';
export * from './packChangingBuffs';
export * from './packStateBuffs';
export * from './skillUseBuffs';

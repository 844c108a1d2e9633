/** What buffs do that look at the backpack, beyond those of all fights. Rows name them. */
export * from './changes';
export * from './healing';
export * from './packState';
export * from './skillUse';

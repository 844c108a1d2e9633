import { TConfig } from '../TConfig';

/** Types of equipment. */
export enum EquipTypeDefine {
  Armor = 1000,
  Cloth,
  Item = 1101,
  Mount = 1201,
  Weapon = 2000,
  MeleeWeapon = 2100,
  Fist,
  Boxing = 2111,
  Dagger = 2121,
  Sword = 2131,
  Tachi,
  HeavySword,
  Spear = 2151,
  Shield = 2161,
  HolyShield,
  KnightShield,
  MarsShield,
  RangedWeapon = 2200,
  ThrowingAxe,
  Axe,
  WhirlwindAxe,
  TurnAxe,
  Throw = 2211,
  Arrow = 2221,
  Artillery,
  Crossbow,
  MagicWeapon = 2300,
  Staff,
  ElemStaff,
  ArcaneStaff,
  HolyScepter = 2311,
}

export class EquipTypeCfgReader extends TConfig {
  constructor() {
    super('EquipType');
  }
}

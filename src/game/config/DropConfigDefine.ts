/** Types of pickups in a fight. */
export enum DropConfigDefine {
  ExpGoods = 1,
  AddHpGoods,
  PowerRedGoods,
  BabyBox,
  ExpGoodsA,
  /** A magnet. "Ci tie" is the Chinese word for it. */
  CiTie,
  NCryStal,
  NCoin,
  NAmethyst,
}

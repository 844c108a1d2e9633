/** Pick-ups of a fight. */
export enum DropConfigDefine {
  ExpGoods = 1,
  AddHpGoods,
  PowerRedGoods,
  BabyBox,
  ExpGoodsA,
  /** Magnet. */
  CiTie,
  NCryStal,
  NCoin,
  NAmethyst,
}

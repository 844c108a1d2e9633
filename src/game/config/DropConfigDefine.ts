/** Items that can be picked up in a fight. */
export enum DropConfigDefine {
  ExpGoods = 1,
  AddHpGoods,
  PowerRedGoods,
  BabyBox,
  ExpGoodsA,
  /** A magnet; the name is Chinese. */
  CiTie,
  NCryStal,
  NCoin,
  NAmethyst,
}

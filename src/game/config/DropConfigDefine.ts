/** Types of pickups in a fight. */
export enum DropConfigDefine {
  ExpGoods = 1,
  AddHpGoods,
  PowerRedGoods,
  BabyBox,
  ExpGoodsA,
  /** A magnet. The name is Chinese. */
  CiTie,
  NCryStal,
  NCoin,
  NAmethyst,
}

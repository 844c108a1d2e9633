/** The lobby's tabs, by their places in the bar. */
export enum Tab {
  Shop,
  Role,
  Fight,
  Equip,
  Activity,
}

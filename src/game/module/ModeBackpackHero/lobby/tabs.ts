/** The tabs of the lobby, in their order on the bar. */
export enum Tab {
  Shop,
  Role,
  Fight,
  Equip,
  Activity,
}

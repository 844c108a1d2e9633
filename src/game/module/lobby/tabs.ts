/** The tabs of the lobby, from left to right. */
export enum Tab {
  Shop,
  Role,
  Fight,
  Equip,
  Activity,
}

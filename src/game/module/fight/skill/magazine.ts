export interface BulletMagazine {
  resetState(left: number, total: number): void;
}

import type { BulletEffectRow } from '#game/config/BulletEffectCfg';

/** Bullets that several skills share. The values are ids in the bullet table. */
export enum SharedBullet {
  Bolt = 11,
  Bullet,
  Magic,
  Cannonball,
  SwordLight = 16,
  Fire = 30,
  BigBlast,
  SmallBlast,
  Lightning,
  Hail,
  SustainedBeam,
  Link,
}

/** Creates a bullet that is removed when its animation finishes. */
const createAnimatedBulletRow = (id: SharedBullet, skeleton: string): BulletEffectRow => ({
  id,
  prefab: 'Bullet_1460',
  spine: [`bones/skill/${skeleton}`, 'animation'],
});

export const animatedBulletRows: BulletEffectRow[] = [
  { id: SharedBullet.Fire, prefab: 'Bullet_11004', spine: ['bones/skill/fx_burn', 'animation', '1'] },
  createAnimatedBulletRow(SharedBullet.BigBlast, 'fx_sdq_explosion2'),
  createAnimatedBulletRow(SharedBullet.SmallBlast, 'fx_sdq_explosion1'),
  createAnimatedBulletRow(SharedBullet.Lightning, 'fx_lightning'),
  createAnimatedBulletRow(SharedBullet.Hail, 'fx_hail'),
  { id: SharedBullet.SustainedBeam, prefab: 'Bullet_11500' },
  { id: SharedBullet.Link, prefab: 'Bullet_11601' },
];

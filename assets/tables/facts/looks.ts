import type { BulletEffectRow } from '#game/config/BulletEffectCfg';

/** Shots that several skills share, by their rows in the table of bullets. */
export enum Look {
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
  HeldRay,
  Link,
}

/** Over when its figure has played. */
const burst = (id: Look, figure: string): BulletEffectRow => ({
  id,
  prefab: 'Bullet_1460',
  spine: [`bones/skill/${figure}`, 'animation'],
});

export const figures: BulletEffectRow[] = [
  { id: Look.Fire, prefab: 'Bullet_11004', spine: ['bones/skill/fx_burn', 'animation', '1'] },
  burst(Look.BigBlast, 'fx_sdq_explosion2'),
  burst(Look.SmallBlast, 'fx_sdq_explosion1'),
  burst(Look.Lightning, 'fx_lightning'),
  burst(Look.Hail, 'fx_hail'),
  { id: Look.HeldRay, prefab: 'Bullet_11500' },
  { id: Look.Link, prefab: 'Bullet_11601' },
];

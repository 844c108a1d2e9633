import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { bulletOf, type Equipment, equipment, shotPicture } from './facts/equipment';
import { figures, Look } from './facts/looks';
import { thrownThings } from './facts/thrownThings';
import { weaponOf } from './facts/weapons';

/** The straight shot: most looks differ only in their picture. */
const PLAIN = 'Bullet_11000';
const plain = (id: number, res = `img/bullet/${id}`): BulletEffectRow => ({ id, prefab: PLAIN, res });

/** Each merge level has a look of its own. */
const shotsOf = (piece: Equipment): BulletEffectRow[] =>
  [1, 2, 3, 4].map((level) => ({
    ...plain(bulletOf(piece.id, level), shotPicture(piece, level)),
    ...weaponOf(piece.id).shot,
  }));

/** Shots of the boss dragon bear the number of their skill. */
const bossShots = [6640, 6660, 6680, 6700, 6740, 6760];

const rows: BulletEffectRow[] = [
  plain(10),
  { id: 25, prefab: 'Bullet_11221', spine: ['bones/skill/fx_knife', 'attack1'] },
  { id: 126, prefab: 'Bullet_11303' },
  ...equipment.flatMap(shotsOf),
  ...[Look.Bolt, Look.Bullet, Look.Magic, Look.Cannonball, Look.SwordLight].map((id) => plain(id)),
  ...figures,
  ...bossShots.map((id) => plain(id)),
  { id: 6720, prefab: 'Bullet_67200' },
  { id: 66600, prefab: 'Bullet_Round' },
  ...thrownThings.map(({ bulletId, res }) => ({
    id: bulletId,
    prefab: 'Bullet_40000',
    res,
    soundhitId: Sounds.sfx_punch,
  })),
  // The body that bounces off walls.
  { id: 3011, prefab: 'Bullet_RigidBody', res: 'img/bullet/ball', soundhitId: Sounds.sfx_punch },
];
export default rows;

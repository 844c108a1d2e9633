import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { type Equipment, equipment, getBulletId, getBulletImagePath } from './facts/equipment';
import { animatedBulletRows, SharedBullet } from './facts/sharedBullets';
import { thrownWeapons } from './facts/thrownWeapons';
import { getWeapon } from './facts/weapons';

/** Prefab of bullets that fly straight ahead. Most bullets use this prefab with a picture of their own. */
const STRAIGHT_BULLET_PREFAB_NAME = 'Bullet_11000';
const createRowForStraightBullet = (id: number, res = `img/bullet/${id}`): BulletEffectRow => ({
  id,
  prefab: STRAIGHT_BULLET_PREFAB_NAME,
  res,
});

/** Returns the bullets of a piece of equipment, with a different picture for each merge level. */
const createEquipmentBulletRows = (piece: Equipment): BulletEffectRow[] =>
  [1, 2, 3, 4].map((level) => ({
    ...createRowForStraightBullet(getBulletId(piece.id, level), getBulletImagePath(piece, level)),
    ...getWeapon(piece.id).bulletOverrides,
  }));

/** Bullets of the boss dragon. Each bullet has the same id as the skill that fires it. */
const bossBulletIds = [6640, 6660, 6680, 6700, 6740, 6760];

const rows: BulletEffectRow[] = [
  createRowForStraightBullet(10),
  { id: 25, prefab: 'Bullet_11221', spine: ['bones/skill/fx_knife', 'attack1'] },
  { id: 126, prefab: 'Bullet_11303' },
  ...equipment.flatMap(createEquipmentBulletRows),
  ...[
    SharedBullet.Bolt,
    SharedBullet.Bullet,
    SharedBullet.Magic,
    SharedBullet.Cannonball,
    SharedBullet.SwordLight,
  ].map((id) => createRowForStraightBullet(id)),
  ...animatedBulletRows,
  ...bossBulletIds.map((id) => createRowForStraightBullet(id)),
  { id: 6720, prefab: 'Bullet_67200' },
  { id: 66600, prefab: 'Bullet_Round' },
  ...thrownWeapons.map(({ bulletId, res }) => ({
    id: bulletId,
    prefab: 'Bullet_40000',
    res,
    soundhitId: Sounds.sfx_punch,
  })),
  // A ball with a rigid body, which bounces off walls.
  { id: 3011, prefab: 'Bullet_RigidBody', res: 'img/bullet/ball', soundhitId: Sounds.sfx_punch },
];
export default rows;

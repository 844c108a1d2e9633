import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { assets, getClassName, Prefab } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import { FightModel } from '#game/module/fight/FightModel';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { SelectType } from '#game/terms/enums';
import '#game/module/ModeChains/game/Skill_MCDragonRay';
import { createBagSkillRow } from '../../../assets/tables/facts/skills';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addMonster, getSpawner } from './monsterFixtures';
import { addHeroWithoutSkills } from './skillFixtures';

const game = await createGameForFights();
afterAll(() => game.end());

afterEach(() => {
  destroyFight();
  FightModel.getInstance().cutMode = Game.Mode.NONE;
});

/** Bullet prefabs that only the skills in this test use. The table has no rows for them. */
const UNUSED_BULLET_PREFAB_NAMES = [
  'Bullet_11462',
  'Bullet_7200',
  'Bullet_69000',
  'Bullet_30020',
  'Bullet_11341',
  'Bounce',
  'Figure',
];
const getBulletRowId = (prefab: string): number => 990000 + UNUSED_BULLET_PREFAB_NAMES.indexOf(prefab);
for (const prefab of UNUSED_BULLET_PREFAB_NAMES) {
  Object.assign(Cfg.BulletEffect.getAll()!, {
    [getBulletRowId(prefab)]: { id: getBulletRowId(prefab), prefab },
  });
}

/** ID of the skill with the class `Skill_Arrows`. The skill shows an effect whose name contains the skill's ID. */
const ARROW_SKILL_ID = 880000;
const skeletonPrefabPromise = assets.load('entity/fight/effect/Effect_Levelup', Prefab);
await game.runUntilIdle();
const skeletonPrefab = await skeletonPrefabPromise;
assets.resources.addAsset('entity/fight/Bullet/Figure', skeletonPrefab);
assets.resources.addAsset(`entity/fight/effect/Effect_${ARROW_SKILL_ID}`, skeletonPrefab);
const bounceBulletRoot = { name: 'Bounce', components: [{ class: 'BounceBullet' }] };
assets.resources.addAsset(
  'entity/fight/Bullet/Bounce',
  new Prefab({ name: 'Bounce', root: bounceBulletRoot }),
);

let nextSkillId = 900000;
/**
 * Creates a row for a skill class that the tables don't use. `otherColumns` contains the values that the class needs.
 */
const createSkillRow = (skillClass: string, otherColumns: Partial<BagSkillRow> = {}): BagSkillRow => {
  nextSkillId += 20;
  return createBagSkillRow({ id: nextSkillId, name: skillClass, skillClass, barrageNum: 2, ...otherColumns });
};
const columnsForCirclingBullets = { bulletId: getBulletRowId('Bullet_11462'), dur: 1, area: 100 };
const columnsForFigureBullets = { bulletId: getBulletRowId('Figure'), dur: 1, area: 50 };

const rowsForUnusedSkillClasses = [
  createSkillRow('Skill_Default'),
  createSkillRow('Skill_AtkDefault'),
  createSkillRow('Skill_FollowPath'),
  createSkillRow('Skill_MCDragonFollowPath', { bulletId: getBulletRowId('Bullet_69000') }),
  createSkillRow('Skill_NormalChop', { barrageAngle: 30 }),
  createSkillRow('Skill_FireOffset'),
  createSkillRow('Skill_Meteorite', columnsForFigureBullets),
  createSkillRow('Skill_RingFireballs', columnsForCirclingBullets),
  createSkillRow('Skill_LaserRadiationGuard', { bulletId: 35, dur: 1, barrageTime: 1 }),
  createSkillRow('Skill_Arrows', { id: ARROW_SKILL_ID, ...columnsForFigureBullets, barrageCd: 0 }),
  createSkillRow('Skill_Icicle'),
  createSkillRow('Skill_BounceThrowingKnife', { bulletId: getBulletRowId('Bounce'), isPen: 900, param: [3] }),
  createSkillRow('Skill_Whirlwind', columnsForCirclingBullets),
  createSkillRow('Skill_Tornado', { bulletId: getBulletRowId('Bullet_11341') }),
  createSkillRow('Skill_Continuous', { bulletId: getBulletRowId('Bullet_30020'), dur: 1 }),
  createSkillRow('Skill_GoldenCudgel', { dur: 1 }),
  createSkillRow('Skill_SwordSword', { barrageAngle: 20 }),
  createSkillRow('Skill_EffectSkill', columnsForFigureBullets),
  createSkillRow('Skill_ColdAir'),
  createSkillRow('Skill_PowerStorage'),
  createSkillRow('Skill_Flower', { barrageAngle: 30 }),
  createSkillRow('Skill_Magazine', { tartype: SelectType.JoytPos }),
  createSkillRow('Skill_ResidentWeapon', {
    bulletId: getBulletRowId('Bullet_7200'),
    dur: 1,
    offSet: 40,
    dis: 800,
  }),
  createSkillRow('Skill_Gravel'),
  createSkillRow('Skill_Summon', { buffId: [[6660, 10, 1, 0]] }),
];

/**
 * Whether the prefab of the skill's bullets is loaded. `Bullet_RigidBody` is only loaded with the modes that use it.
 */
const isBulletPrefabLoaded = ({ bulletId = 0 }: BagSkillRow): boolean =>
  Cfg.BulletEffect.tryGet(bulletId)[1]?.prefab !== 'Bullet_RigidBody';

const monsterSkillIds = new Set(
  Cfg.Monster.getArray().flatMap(({ skill = [], normalAtk = 0 }) => [...skill, normalAtk]),
);
const isMonsterSkill = ({ id, skillClass = '' }: BagSkillRow): boolean =>
  monsterSkillIds.has(id) ||
  SelfDestructSkill.includes(id) ||
  ['Skill_Gravel', 'Skill_Summon'].includes(skillClass);

class WorldWithDragonPath extends FightWorld {
  override get dragonPath() {
    return [0, 100, 200, 300].map((y) => ({ x: 0, y }));
  }
}

const getAllSkillRows = () => [...Cfg.BagSkill.getArray(), ...Cfg.MiniGameSkill.getArray()];

describe.each<[string, Game.Mode, () => Readonly<BagSkillRow>[]]>([
  ['all modes', Game.Mode.CHAINS, () => Cfg.BagSkill.getArray()],
  ['the guarding mode', Game.Mode.GUARDINGMID, () => Cfg.MiniGameSkill.getArray()],
  ["classes that the tables don't use", Game.Mode.CHAINS, () => rowsForUnusedSkillClasses],
])('skills of %s', (_name, mode, rows) => {
  it('can be cast and triggered as sub-skills, and leave nothing behind when they are removed', async () => {
    FightModel.getInstance().cutMode = mode;
    const world = startFight(WorldWithDragonPath);
    world.scenceSize = [-300, 300, -600, 600];
    const hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e9 } });
    world.mainRole = hero;
    const enemies = [-100, 0, 100].map((x) =>
      addFighter(world, { position: { x, y: 300 }, attributes: { hp: 1e9 } }),
    );
    getSpawner(world);

    const castSkillIds = new Set<number>();
    const owners: OrganismBase[] = [];
    for (const row of rows().filter(isBulletPrefabLoaded)) {
      const owner: OrganismBase = isMonsterSkill(row)
        ? await addMonster(game, world, { hp: 1e9, speed: 0 }, { x: 0, y: 200 })
        : addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e9 } });
      owner.forwardDirection.setVal(0, 1);
      owner.node.on(ListenID.Fight_OnSkill, ({ id }: BaseSkill) => void castSkillIds.add(id));
      const skill = owner.addSkillByData(row)!;
      skill.cutCDLimt = 0.1;
      if (skill.fire !== BaseSkill.prototype.fire)
        skill.fire({ pos: enemies[0].position.clone(), start: enemies[0] });
      owners.push(owner);
    }
    await game.runSeconds(3);
    expect(
      rows()
        .filter(isBulletPrefabLoaded)
        .filter(({ id }) => !castSkillIds.has(id))
        .map(({ id, skillClass }) => [id, skillClass]),
    ).toEqual([]);

    for (const owner of owners) owner.skillMgr?.clearAll();
    // Long frames make the test faster. They are accurate enough, because no more skills are cast.
    await game.runFrames(120, 0.1);
    const layers = [world._botEffectNode, world._bulletNode, world._topEffectNode, world.topUINode];
    const effectBoxes = owners.flatMap(({ topEffectBox, botEffectBox }) => [topEffectBox, botEffectBox]);
    expect(
      [...layers, ...effectBoxes].flatMap((node) => node?.children.map(({ name }) => name) ?? []),
    ).toEqual([]);
    const permanentNodes = ['role', 'role_shadow', 'topEffectBox', 'botEffectBox'];
    const nodesOnOwners = owners.flatMap(({ node }) => node.children.map(({ name }) => name));
    expect(nodesOnOwners.filter((name) => !permanentNodes.includes(name))).toEqual([]);
    expect(world.bulletList.size).toBe(0);
  });
});

it('every weapon of a hero hurts the enemies around him', async () => {
  const skillIdsFromCards = Cfg.Buff.getArray().flatMap(({ attr, value }) =>
    value.filter((_, i) => attr[i] === GameatrDefine.addSkill).map(([id]) => id),
  );
  const startSkillIds = Cfg.RoleUnlock.getArray().map(({ startSkill = 0 }) => startSkill);
  const skillIds = new Set([...startSkillIds, ...skillIdsFromCards]);
  const weapons = Cfg.BagSkill.getArray().filter((row) => skillIds.has(row.id) && isBulletPrefabLoaded(row));
  const harmlessWeapons: string[] = [];
  for (const row of weapons) {
    const world = startFight();
    const enemies = [-100, 0, 100].flatMap((x) =>
      [80, 300].map((y) => addFighter(world, { position: { x, y }, attributes: { hp: 1e9 } })),
    );
    addHeroWithoutSkills(world).addSkillByData(row, true);
    // Mines land in random places, so it can take a while until one is close to an enemy.
    await game.runSeconds(10);
    if (enemies.every(({ curHp }) => curHp === 1e9)) harmlessWeapons.push(`${row.id} ${row.name}`);
    destroyFight();
  }
  expect(weapons.length).toBeGreaterThan(30);
  expect(harmlessWeapons).toEqual([]);
});

it("every bullet of a monster's skill targets the hero", async () => {
  const world = startFight();
  const hero = addFighter(world, { type: Role, camp: CampType.One });
  world.mainRole = hero;
  const monster = await addMonster(game, world, { hp: 100, speed: 0 }, { x: 0, y: 200 });
  // The weapons of duels have no targets, because they fly in the direction in which the duellist aims.
  const rows = Cfg.BagSkill.getArray().filter(
    ({ id, tartype }) => monsterSkillIds.has(id) && tartype !== SelectType.JoytPos,
  );
  expect(rows.some(({ barrageNum }) => barrageNum > 1)).toBe(true);
  for (const row of rows) {
    const targets = monster.addSkillByData(row, false)!.targetList;
    expect([row.id, targets.length]).toEqual([row.id, row.barrageNum]);
    expect(targets.every((target) => target === hero)).toBe(true);
  }
});

it('every skill class has a table row that uses it', () => {
  const modules = import.meta.glob<Record<string, unknown>>(
    '../../../src/game/module/fight/skill/list/*.ts',
    {
      eager: true,
    },
  );
  const classes = Object.values(modules)
    .flatMap((module) => Object.values(module))
    .filter(
      (exportedValue) => typeof exportedValue === 'function' && exportedValue.prototype instanceof BaseSkill,
    )
    .map((type) => getClassName(type as typeof BaseSkill));
  const usedClasses = new Set(
    [...getAllSkillRows(), ...rowsForUnusedSkillClasses].map(({ skillClass }) => skillClass),
  );
  expect(classes.filter((name) => !usedClasses.has(name))).toEqual([]);
});

import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { assets, classNameOf, Prefab } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import { FightModel } from '#game/module/fight/FightModel';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { SelectType } from '#game/terms/kinds';
import '#game/module/ModeChains/game/Skill_MCDragonRay';
import { shot } from '../../../assets/tables/facts/skills';
import { addFighter, endFight, fightStage, startFight } from './fightStage';
import { addMonster, spawnerOf } from './monsterStage';

const stage = await fightStage();
afterAll(() => stage.end());

afterEach(() => {
  endFight();
  FightModel.getInstance().cutMode = Game.Mode.NONE;
});

/** Shots of the rows below, for the kinds of bullets that no row of the tables names. */
const PREFABS = [
  'Bullet_11462',
  'Bullet_7200',
  'Bullet_69000',
  'Bullet_30020',
  'Bullet_11341',
  'Bounce',
  'Figure',
];
const bulletRow = (prefab: string): number => 990000 + PREFABS.indexOf(prefab);
for (const prefab of PREFABS) {
  Object.assign(Cfg.BulletEffect.getAll()!, { [bulletRow(prefab)]: { id: bulletRow(prefab), prefab } });
}

/** Its family names the figure that falls. */
const ARROWS = 880000;
const loading = assets.load('entity/fight/effect/Effect_Levelup', Prefab);
await stage.idle();
const figurePrefab = await loading;
assets.resources.offer('entity/fight/Bullet/Figure', figurePrefab);
assets.resources.offer(`entity/fight/effect/Effect_${ARROWS}`, figurePrefab);
const bounce = { name: 'Bounce', components: [{ class: 'BounceBullet' }] };
assets.resources.offer('entity/fight/Bullet/Bounce', new Prefab({ name: 'Bounce', root: bounce }));

let ids = 900000;
/** A class without a row in the tables, with figures that make it act. */
const own = (skillClass: string, more: Partial<BagSkillRow> = {}): BagSkillRow => {
  ids += 20;
  return shot({ id: ids, name: skillClass, skillClass, barrageNum: 2, ...more });
};
const circling = { bulletId: bulletRow('Bullet_11462'), dur: 1, area: 100 };
const figure = { bulletId: bulletRow('Figure'), dur: 1, area: 50 };

const ownRows = [
  own('Skill_Default'),
  own('Skill_AtkDefault'),
  own('Skill_FollowPath'),
  own('Skill_MCDragonFollowPath', { bulletId: bulletRow('Bullet_69000') }),
  own('Skill_NormalChop', { barrageAngle: 30 }),
  own('Skill_FireOffset'),
  own('Skill_Meteorite', figure),
  own('Skill_RingFireballs', circling),
  own('Skill_LaserRadiationGuard', { bulletId: 35, dur: 1, barrageTime: 1 }),
  own('Skill_Arrows', { id: ARROWS, ...figure, barrageCd: 0 }),
  own('Skill_Icicle'),
  own('Skill_BounceThrowingKnife', { bulletId: bulletRow('Bounce'), isPen: 900, param: [3] }),
  own('Skill_Whirlwind', circling),
  own('Skill_Tornado', { bulletId: bulletRow('Bullet_11341') }),
  own('Skill_Continuous', { bulletId: bulletRow('Bullet_30020'), dur: 1 }),
  own('Skill_GoldenCudgel', { dur: 1 }),
  own('Skill_SwordSword', { barrageAngle: 20 }),
  own('Skill_EffectSkill', figure),
  own('Skill_ColdAir'),
  own('Skill_PowerStorage'),
  own('Skill_Flower', { barrageAngle: 30 }),
  own('Skill_Magazine', { tartype: SelectType.JoytPos }),
  own('Skill_ResidentWeapon', { bulletId: bulletRow('Bullet_7200'), dur: 1, offSet: 40, dis: 800 }),
  own('Skill_Gravel'),
  own('Skill_Summon', { buffId: [[6660, 10, 1, 0]] }),
];

/** The bodies that bounce off walls come with the modes that fire them. */
const isBuilt = ({ bulletId = 0 }: BagSkillRow): boolean =>
  Cfg.BulletEffect.tryGet(bulletId)[1]?.prefab !== 'Bullet_RigidBody';

const monsterSkills = new Set(
  Cfg.Monster.getArray().flatMap(({ skill = [], normalAtk = 0 }) => [...skill, normalAtk]),
);
const forMonsters = ({ id, skillClass = '' }: BagSkillRow): boolean =>
  monsterSkills.has(id) ||
  SelfDestructSkill.includes(id) ||
  ['Skill_Gravel', 'Skill_Summon'].includes(skillClass);

class StonyWorld extends FightWorld {
  override get dragonPath() {
    return [0, 100, 200, 300].map((y) => ({ x: 0, y }));
  }
}

const tables = () => [...Cfg.BagSkill.getArray(), ...Cfg.MiniGameSkill.getArray()];

describe.each<[string, Game.Mode, () => Readonly<BagSkillRow>[]]>([
  ['all modes', Game.Mode.CHAINS, () => Cfg.BagSkill.getArray()],
  ['the guarding mode', Game.Mode.GUARDINGMID, () => Cfg.MiniGameSkill.getArray()],
  ['classes without one', Game.Mode.CHAINS, () => ownRows],
])('rows of %s', (_name, mode, rows) => {
  it('are cast and fired as sub-skills, and leave nothing behind', async () => {
    FightModel.getInstance().cutMode = mode;
    const world = startFight(StonyWorld);
    world.scenceSize = [-300, 300, -600, 600];
    const hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e9 } });
    world.mainRole = hero;
    const foes = [-100, 0, 100].map((x) => addFighter(world, { at: { x, y: 300 }, attributes: { hp: 1e9 } }));
    spawnerOf(world);

    const cast = new Set<number>();
    const owners: OrganismBase[] = [];
    for (const row of rows().filter(isBuilt)) {
      const owner: OrganismBase = forMonsters(row)
        ? await addMonster(stage, world, { hp: 1e9, speed: 0 }, { x: 0, y: 200 })
        : addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e9 } });
      owner.forwardDirection.setVal(0, 1);
      owner.node.on(ListenID.Fight_OnSkill, ({ id }: BaseSkill) => void cast.add(id));
      const skill = owner.addSkillByData(row)!;
      skill.cutCDLimt = 0.1;
      if (skill.fire !== BaseSkill.prototype.fire)
        skill.fire({ pos: foes[0].position.clone(), start: foes[0] });
      owners.push(owner);
    }
    await stage.seconds(3);
    expect(
      rows()
        .filter(isBuilt)
        .filter(({ id }) => !cast.has(id))
        .map(({ id, skillClass }) => [id, skillClass]),
    ).toEqual([]);

    for (const owner of owners) owner.skillMgr?.clearAll();
    // Long frames will do: nobody aims any more.
    await stage.frames(120, 0.1);
    const layers = [world._botEffectNode, world._bulletNode, world._topEffectNode, world.topUINode];
    const boxes = owners.flatMap(({ topEffectBox, botEffectBox }) => [topEffectBox, botEffectBox]);
    expect([...layers, ...boxes].flatMap((node) => node?.children.map(({ name }) => name) ?? [])).toEqual([]);
    const body = ['role', 'role_shadow', 'topEffectBox', 'botEffectBox'];
    const onOwners = owners.flatMap(({ node }) => node.children.map(({ name }) => name));
    expect(onOwners.filter((name) => !body.includes(name))).toEqual([]);
    expect(world.bulletList.size).toBe(0);
  });
});

it('the hero is the target of every shot that a monster’s skill promises', async () => {
  const world = startFight();
  world.mainRole = addFighter(world, { type: Role, camp: CampType.One });
  const monster = await addMonster(stage, world, { hp: 100, speed: 0 }, { x: 0, y: 200 });
  const rows = Cfg.BagSkill.getArray().filter(
    ({ id, skillClass }) => monsterSkills.has(id) && skillClass === 'Skill_Multishot',
  );
  expect(rows.length).toBeGreaterThan(0);
  for (const row of rows) expect(monster.addSkillByData(row, false)!.targetList).toHaveLength(row.barrageNum);
});

it('every class of skills has a row', () => {
  const modules = import.meta.glob<Record<string, unknown>>(
    '../../../src/game/module/fight/skill/list/*.ts',
    {
      eager: true,
    },
  );
  const classes = Object.values(modules)
    .flatMap((module) => Object.values(module))
    .filter((part) => typeof part === 'function' && part.prototype instanceof BaseSkill)
    .map((type) => classNameOf(type as typeof BaseSkill));
  const named = new Set([...tables(), ...ownRows].map(({ skillClass }) => skillClass));
  expect(classes.filter((name) => !named.has(name))).toEqual([]);
});

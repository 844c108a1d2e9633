import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import { Node, type Point, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import '#game/module/duels/Bullet_RigidBody';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { TileMap } from '#game/module/miniGames/TileMap';
import { PhysicsPolygonCollider, RigidBody } from '#physics';
import { createGameForFights, destroyFight, startFight } from '../fight/fightFixtures';
import { addHeroWithoutSkills, giveSkill } from '../fight/skillFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(() => {
  destroyFight();
  Notifier.send(ListenID.Fight_BackToMain);
});

let world: FightWorld;
let hero: OrganismBase;
beforeEach(() => {
  world = startFight();
  Manager.setPhysics(true);
  hero = addHeroWithoutSkills(world);
});

const BULLET_SPEED = 100;

/** Adds a wall 300 pixels to the right of the hero. */
function addWall(): void {
  const points = [
    [300, -500],
    [400, -500],
    [400, 500],
    [300, 500],
  ].map(([x, y]) => new Vec2(x, y));
  const node = new Node('map1');
  node.group = 'Wall';
  node.addComponent(PhysicsPolygonCollider).points = points;
  node.parent = world._mapNode;
}

async function fireBullet(shootDir: Point, object = 1): Promise<BulletBase> {
  const skill = giveSkill(hero, { object });
  const vo = skill.getBulletVo({ shootDir, speed: BULLET_SPEED, lifeTime: 20 });
  const bullet = world.spawnBullet('entity/fight/Bullet/Bullet_RigidBody', vo);
  await game.runFrames(3);
  return bullet;
}

it('a bullet flies straight with its lower end first, and bounces off a wall without losing speed', async () => {
  addWall();
  const { node } = await fireBullet({ x: 0.8, y: 0.6 });
  const body = node.getComponent(RigidBody)!;
  expect(body.linearVelocity.length()).toBeCloseTo(6 * BULLET_SPEED, 3);
  expect(node.angle).toBeCloseTo(90 + 36.87, 1);
  await game.runSeconds(1);
  expect(body.linearVelocity.x).toBeCloseTo(-0.8 * 6 * BULLET_SPEED, 1);
  expect(body.linearVelocity.y).toBeCloseTo(0.6 * 6 * BULLET_SPEED, 1);
  expect(node.angle).toBeCloseTo(90 + 143.13, 1);
});

it('a bullet ends at the first wall in the mode that allows only one shot', async () => {
  Notifier.send(ListenID.Game_Load, Game.Mode.MANGUARDS, MVC.openArgs());
  addWall();
  const bullet = await fireBullet({ x: 1, y: 0 });
  await game.runSeconds(1);
  expect(bullet.isActive).toBe(false);
});

it('a bullet that can hit both sides ignores its owner for half a second', async () => {
  const bullet = await fireBullet({ x: 0, y: 1 }, 3);
  await game.runSeconds(0.4);
  expect(bullet.vo.ignore).toContain(hero.ID);
  await game.runSeconds(0.2);
  expect(bullet.vo.ignore).not.toContain(hero.ID);
});

it('a tile map returns the position of a named rectangle', () => {
  const map = new Node('map').addComponent(TileMap);
  map.node.setContentSize(750, 1800);
  map.born = [{ name: 'player', x: 100, y: 900, width: 50, height: 100 }];
  expect(map.getObjPos(map.find('player')!)).toEqual(new Vec2(-250, -100));
});

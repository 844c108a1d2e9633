/// <reference types="vite/client" />
import { Camera, director, Node, type Point, Vec2 } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { CampType } from '#game/module/fight/entity/CampType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FightController } from '#game/module/fight/FightController';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { Property } from '#game/module/fight/util/Property';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { createGameWithTables } from '../kit/createGameWithTables';

// Importing these modules registers their component classes, so that prefabs can find the classes by name.
import.meta.glob(['../../../src/game/component/**/*.ts', '../../../src/game/module/fight/**/*.ts'], {
  eager: true,
});

const NODE_GROUPS_VISIBLE_IN_FIGHT = [
  'default',
  'Game',
  'Role',
  'Monsetr',
  'Bullet',
  'Goods',
  'Neutrality',
  'Wall',
];

/**
 * Creates a headless game in which fights can run. It has the tables, the assets, the fight's camera and the fight
 * controller, but no lobby and no game mode.
 */
export async function createGameForFights(): Promise<HeadlessGame> {
  const game = await createGameWithTables();
  const cameraContainer = new Node('GameCameraBox');
  cameraContainer.position = director.screenCenter;
  cameraContainer.addChild(new Node('GameCamera')).addComponent(Camera).visibleGroups =
    NODE_GROUPS_VISIBLE_IN_FIGHT;
  director.addPersistentNode(cameraContainer);
  new FightController();
  return game;
}

/** Starts a fight on an empty map. The fight's world is updated in every frame. */
export function startFight<W extends FightWorld = FightWorld>(WorldClass?: new () => W): W {
  const scene = UIManager.layerRoots(MVC.eUILayer.Scene).addChild(new Node('FightScene'));
  const sceneView = scene.addComponent(FightScene);
  const world = new (WorldClass ?? FightWorld)() as W;
  sceneView.game = world;
  world.loadMap(scene.addChild(new Node('gameNode')), () => {
    world.gameState = Game.State.START;
  });
  return world;
}

/** Ends the current fight in the same way as closing its scene does. Tests call this in `afterEach`. */
export function destroyFight(): void {
  const scene = Game.mgr?.gameNode.parent;
  Game.mgr?.destroy();
  scene?.destroy();
}

interface FighterOptions<T> {
  type?: new () => T;
  position?: Point;
  camp?: CampType;
  /** Width and height of both the fighter and its collider. */
  size?: number;
  attributes?: Partial<Property.Attributes>;
}

/**
 * Adds a fighter that can be targeted, touched and hit. The hero's side is `CampType.One`, and his enemies are on
 * `CampType.Two`.
 */
export function addFighter<T extends OrganismBase = OrganismBase>(
  world: FightWorld,
  { type, position = Vec2.ZERO, camp = CampType.Two, size = 60, attributes = {} }: FighterOptions<T> = {},
): T {
  const node = new Node('fighter');
  node.setContentSize(size, size);
  node.group = camp === CampType.One ? 'Role' : 'Monsetr';
  node.addChild(new Node('role')).setContentSize(size, size);
  node.addComponent(FBoxCollider).size = node.size;
  const fighter = node.addComponent(type ?? OrganismBase) as T;
  node.parent = world._entityNode;
  fighter.setPosition(position);
  fighter.init();
  fighter.campType = camp;
  fighter.property = new Property.Vo(fighter, { hp: 100, atk: 10, ...attributes });
  fighter.updateProperty();
  fighter.initHp();
  world.elementMap.set(fighter.ID, fighter);
  CompManager.Instance.registerComp(fighter);
  return fighter;
}

import { Node, type Point, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { Property } from '#game/module/fight/util/Property';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

/** Prefix of paths such as `skill/10000`, which display a skill instead of a prefab. */
export const SKILL_PATH_PREFIX = 'skill/';

// The following values are the same as in a chapter.
const CAMERA_ZOOM = 0.6;
const HERO_POSITION: Point = { x: 0, y: -600 };
const DRAGON_SEGMENT_COUNT = 26;
const DRAGON_SEGMENT_SPACING = 40;
const DRAGON_SEGMENT_RADIUS = 70;

/**
 * Starts a simple fight. A hero with the skill and buffs stands at the bottom, and the segments of a dragon are above
 * him.
 */
export function openSkillArena(canvas: Node, skill: number, { buffs = [] }: { buffs?: number[] }): void {
  const scene = canvas.addChild(new Node('FightScene'));
  const view = scene.addComponent(FightScene);
  const world = new FightWorld();
  view.game = world;
  world.loadMap(scene.addChild(new Node('gameNode')), () => {});
  world.gameCamera.setZoomRatio(CAMERA_ZOOM, 0);
  const halfWidth = 375 / CAMERA_ZOOM;
  world.scenceSize = [-halfWidth, halfWidth, -1000, 1000];

  for (let i = 0; i < DRAGON_SEGMENT_COUNT; i++) {
    const offset = (i - (DRAGON_SEGMENT_COUNT - 1) / 2) * DRAGON_SEGMENT_SPACING;
    addFighter(world, CampType.Two, 'img/monster/30220', {
      x: offset,
      y: 250 + 120 * Math.sin(offset / 150),
    });
  }
  const hero = addFighter(world, CampType.One, 'img/icon/r30300', HERO_POSITION);
  hero.entityType = EntityType.Role;
  hero.forwardDirection.setVal(0, 1);
  world.mainRole = hero;
  world.gameCamera.setTargetNode(null);
  hero.addSkill(skill);
  for (const buff of buffs) hero.addBuff(buff);
  world.gameState = Game.State.START;
}

function addFighter(world: FightWorld, camp: CampType, picture: string, position: Point): OrganismBase {
  const node = new Node('fighter');
  node.group = camp === CampType.One ? 'Role' : 'Monsetr';
  node.setContentSize(2 * DRAGON_SEGMENT_RADIUS, 2 * DRAGON_SEGMENT_RADIUS);
  const sprite = node.addChild(new Node('role')).addComponent(Sprite);
  Manager.loader.loadSpriteToSprit(picture, sprite, node);
  sprite.node.setContentSize(150, 150);
  node.addComponent(FCircleCollider).radius = DRAGON_SEGMENT_RADIUS;
  const fighter = node.addComponent(OrganismBase);
  node.parent = world._entityNode;
  fighter.setPosition(position);
  fighter.init();
  fighter.campType = camp;
  fighter.property = new Property.Vo(fighter, { hp: 1e9, atk: 1, atkArea: 0 });
  fighter.updateProperty();
  fighter.initHp();
  world.elementMap.set(fighter.ID, fighter);
  CompManager.Instance.registerComp(fighter);
  return fighter;
}

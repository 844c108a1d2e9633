import { Camera, director, Label, Node, Sprite, type SpriteFrame } from '#engine';
import type { Screen } from '#engine/screen/Screen';
import { Time } from '#game/framework/time/Time';
import { CampType } from '#game/module/fight/entity/CampType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { Property } from '#game/module/fight/util/Property';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import * as chapter from './sceneData';

const {
  SECTION_COUNT: GROUPS,
  JOINTS_PER_SECTION: JOINTS,
  SCENE_WIDTH: WIDTH,
  SCENE_HEIGHT: HEIGHT,
  FONT_SIZE,
} = chapter;
const FRAME_SECONDS = 1 / 60;
const BULLET_COUNT = 300;
const FIGHTER_COUNT = 60;
const COLLIDER_RADIUS = 30;

/** A fighter, bullet or dragon section. The function `move` moves it in each frame. */
class MovingFighter extends OrganismBase {
  move!: (frame: number) => void;
  private frame = 0;

  override onUpdate(dt: number): void {
    this.move(++this.frame);
    super.onUpdate(dt);
  }
}

/**
 * Fills a real fight world with as much as a full chapter: sections and fighters that collide with bullets. `run` runs
 * one frame, and `collisions` contains the milliseconds that the collision checks took in each frame.
 */
export function createCrowdedFight(screen: Screen, joints: readonly SpriteFrame[]) {
  const canvas = new Node('Canvas');
  const camera = canvas.addChild(new Node('GameCamera')).addComponent(Camera);
  camera.cullGroups = ['default', 'Role', 'Monsetr', 'Bullet'];
  director.runScene(canvas);
  const scene = canvas.addChild(new Node('FightScene'));
  const view = scene.addComponent(FightScene);
  const world = new FightWorld();
  view.game = world;
  world.loadMap(scene.addChild(new Node('gameNode')), () => {
    world.gameState = Game.State.START;
  });

  for (let g = 0; g < GROUPS; g++) addSection(world, g, joints);
  for (let i = 0; i < FIGHTER_COUNT; i++) {
    add(world, 'Role', joints[i % JOINTS], (node, frame) => {
      node.setPosition(chapter.getSectionX(i * 6, frame) - WIDTH / 2, -0.4 * HEIGHT + (i % 5) * 50);
    });
  }
  for (let i = 0; i < BULLET_COUNT; i++) {
    add(world, 'Bullet', joints[i % JOINTS], (node, frame) => {
      const distance = (i * 4.4 + frame * 12) % HEIGHT;
      node.setPosition(((i * 97) % WIDTH) - WIDTH / 2, distance - HEIGHT / 2);
    });
  }

  const collisions: number[] = [];
  const { colliderWorld } = world;
  const checkCollisions = colliderWorld.oneTest.bind(colliderWorld);
  colliderWorld.oneTest = () => {
    const start = performance.now();
    checkCollisions();
    collisions.push(performance.now() - start);
  };
  return {
    collisions,
    run() {
      Time.update(FRAME_SECONDS);
      director.step(FRAME_SECONDS);
      screen.draw();
    },
  };
}

function add(
  world: FightWorld,
  group: string,
  frame: SpriteFrame | null,
  walk: (node: Node, frame: number) => void,
): MovingFighter {
  const node = new Node(group);
  node.group = group;
  if (frame) node.addComponent(Sprite).spriteFrame = frame;
  node.addComponent(FCircleCollider).radius = COLLIDER_RADIUS;
  const walker = node.addComponent(MovingFighter);
  walker.move = (step) => walk(node, step);
  node.parent = world._entityNode;
  walker.init();
  walker.campType = group === 'Monsetr' ? CampType.Two : CampType.One;
  walker.property = new Property.Vo(walker, { hp: 100 });
  walker.initHp();
  world.elementMap.set(walker.ID, walker);
  CompManager.Instance.registerComp(walker);
  return walker;
}

function addSection(world: FightWorld, g: number, joints: readonly SpriteFrame[]): void {
  const sprites = joints.map((frame) => {
    const sprite = new Node('joint').addComponent(Sprite);
    sprite.spriteFrame = frame;
    return sprite;
  });
  const label = new Node('health').addComponent(Label);
  label.useDigitImages = true;
  label.fontSize = FONT_SIZE;
  const section = add(world, 'Monsetr', null, (node, frame) => {
    node.setPosition(chapter.getSectionX(g, frame) - WIDTH / 2, chapter.getSectionY(g, frame) - HEIGHT / 2);
    for (let j = 0; j < JOINTS; j++) {
      sprites[j].node.setPosition(chapter.getJointX(j, frame), chapter.getJointY(j, frame));
      sprites[j].whiteFlash = chapter.getFlash(g + j, frame);
    }
    label.string = chapter.getHealth(g, frame);
  });
  for (const { node } of [...sprites, label]) node.parent = section.node;
}

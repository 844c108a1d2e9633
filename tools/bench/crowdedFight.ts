/*
 * Fills a `FightWorld` with dragon segments, fighters and bullets, and lets the caller advance it
 * one frame at a time. Setup builds the camera and scene first, then adds the objects through
 * `add`, and last wraps the world's collision check in a timer. During a frame, each
 * `MovingObject` places itself from its own frame count, so two runs with the same number of
 * updates use the same positions.
 */
import { Camera, director, Label, Node, Sprite, type SpriteFrame } from '#engine';
import type { ScreenRenderer } from '#engine/screen/ScreenRenderer';
import { Time } from '#game/framework/time/Time';
import { CampType } from '#game/module/fight/entity/CampType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FightScene } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { Property } from '#game/module/fight/util/Property';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import * as sceneData from './sceneData';

const {
  DRAGON_SEGMENT_COUNT,
  JOINTS_PER_SEGMENT,
  BENCHMARK_SCENE_WIDTH,
  BENCHMARK_SCENE_HEIGHT,
  BENCHMARK_FONT_SIZE,
} = sceneData;
const SECONDS_PER_FRAME = 1 / 60;
const BULLET_COUNT = 300;
const FIGHTER_COUNT = 60;
const COLLIDER_RADIUS = 30;

/** A fighter, bullet or dragon segment. Its function `move` sets its position in each frame. */
class MovingObject extends OrganismBase {
  move!: (frame: number) => void;
  private frame = 0;

  override onUpdate(dt: number): void {
    // Calls the function with 1 in the first update, and moves the object before the base class
    // does its own work for the frame.
    this.move(++this.frame);
    super.onUpdate(dt);
  }
}

/**
 * Creates a fight with as many objects as in a full chapter. Its dragon segments and fighters collide with bullets.
 * `run` runs one frame, and `collisions` contains how many milliseconds the collision checks took in each frame.
 */
export function createCrowdedFight(screen: ScreenRenderer, joints: readonly SpriteFrame[]) {
  const canvas = new Node('Canvas');
  const camera = canvas.addChild(new Node('GameCamera')).addComponent(Camera);
  camera.visibleGroups = ['default', 'Role', 'Monsetr', 'Bullet'];
  director.runScene(canvas);
  const scene = canvas.addChild(new Node('FightScene'));
  const view = scene.addComponent(FightScene);
  const world = new FightWorld();
  view.game = world;
  // Nothing here waits for the map. The fight enters its `START` state when `loadMap` calls back,
  // however far the rest of the setup is by then.
  world.loadMap(scene.addChild(new Node('gameNode')), () => {
    world.gameState = Game.State.START;
  });

  for (let g = 0; g < DRAGON_SEGMENT_COUNT; g++) addSegment(world, g, joints);
  for (let i = 0; i < FIGHTER_COUNT; i++) {
    add(world, 'Role', joints[i % JOINTS_PER_SEGMENT], (node, frame) => {
      // A fighter follows the same horizontal path as a segment with six times its index: fighter
      // 10 has the x of segment 60 in the same frame. The remainder of 5 spreads the fighters over
      // rows that are 0 to 200 above the lowest one.
      node.setPosition(
        sceneData.getSegmentX(i * 6, frame) - BENCHMARK_SCENE_WIDTH / 2,
        -0.4 * BENCHMARK_SCENE_HEIGHT + (i % 5) * 50,
      );
    });
  }
  for (let i = 0; i < BULLET_COUNT; i++) {
    add(world, 'Bullet', joints[i % JOINTS_PER_SEGMENT], (node, frame) => {
      const distance = (i * 4.4 + frame * 12) % BENCHMARK_SCENE_HEIGHT;
      node.setPosition(
        ((i * 97) % BENCHMARK_SCENE_WIDTH) - BENCHMARK_SCENE_WIDTH / 2,
        distance - BENCHMARK_SCENE_HEIGHT / 2,
      );
    });
  }

  const collisions: number[] = [];
  const { colliderWorld } = world;
  // `bind` keeps the world as `this`, because the function is called below without its object. It
  // has to be taken before the property is replaced, or the wrapper would call itself.
  const checkCollisions = colliderWorld.oneTest.bind(colliderWorld);
  colliderWorld.oneTest = () => {
    const start = performance.now();
    checkCollisions();
    // Adds one entry for each completed check to the same array that the caller holds. The array
    // is never emptied here, so a caller that wants to skip the first frames has to do so itself.
    collisions.push(performance.now() - start);
  };
  return {
    collisions,
    run() {
      Time.update(SECONDS_PER_FRAME);
      director.step(SECONDS_PER_FRAME);
      screen.draw();
    },
  };
}

function add(
  world: FightWorld,
  group: string,
  frame: SpriteFrame | null,
  moveNode: (node: Node, frame: number) => void,
): MovingObject {
  const node = new Node(group);
  node.group = group;
  if (frame) node.addComponent(Sprite).spriteFrame = frame;
  node.addComponent(FCircleCollider).radius = COLLIDER_RADIUS;
  const object = node.addComponent(MovingObject);
  // Set before the object joins the world's node, because an update without this function would
  // throw.
  object.move = (step) => moveNode(node, step);
  node.parent = world._entityNode;
  object.init();
  object.campType = group === 'Monsetr' ? CampType.Two : CampType.One;
  object.property = new Property.Vo(object, { hp: 100 });
  // Comes after `property` is set, so that the 100 hit points are already in place.
  object.initHp();
  world.elementMap.set(object.ID, object);
  CompManager.Instance.registerComp(object);
  return object;
}

function addSegment(world: FightWorld, g: number, joints: readonly SpriteFrame[]): void {
  const sprites = joints.map((frame) => {
    const sprite = new Node('joint').addComponent(Sprite);
    sprite.spriteFrame = frame;
    return sprite;
  });
  const label = new Node('health').addComponent(Label);
  label.useDigitImages = true;
  label.fontSize = BENCHMARK_FONT_SIZE;
  const segment = add(world, 'Monsetr', null, (node, frame) => {
    node.setPosition(
      sceneData.getSegmentX(g, frame) - BENCHMARK_SCENE_WIDTH / 2,
      sceneData.getSegmentY(g, frame) - BENCHMARK_SCENE_HEIGHT / 2,
    );
    // Expects at least `JOINTS_PER_SEGMENT` sprite frames in `joints`. With fewer, `sprites[j]`
    // would be undefined and the update would throw.
    for (let j = 0; j < JOINTS_PER_SEGMENT; j++) {
      sprites[j].node.setPosition(sceneData.getJointX(j, frame), sceneData.getJointY(j, frame));
      // The sum shifts the flash by one joint from segment to segment: joint 3 of segment 5 and
      // joint 2 of segment 6 have the same strength in a frame.
      sprites[j].whiteFlashStrength = sceneData.getFlashStrength(g + j, frame);
    }
    label.string = sceneData.getSegmentHealth(g, frame);
  });
  // Sprites and label must exist before `add`, whose function uses them, but their parent is known
  // only after it returns.
  for (const { node } of [...sprites, label]) node.parent = segment.node;
}

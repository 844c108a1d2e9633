/*
 * Builds a fight world with 350 sections, 60 fighters and 300 shots, and returns a function that
 * steps it frame by frame along with the times of its collision tests. Each moving object is a
 * `Walker`, whose own frame counter feeds a fixed formula, so its position depends on the frame
 * number and not on the clock. `add` registers an object with the world, and `addSection` hangs
 * joints and a health label on such an object.
 */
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
import * as chapter from './chapter';

const { GROUPS, JOINTS, WIDTH, HEIGHT, FONT_SIZE } = chapter;
const DT = 1 / 60;
const SHOTS = 300;
const FIGHTERS = 60;
const RADIUS = 30;

/** Who moves in the crowd, and how. */
class Walker extends OrganismBase {
  /**
   * Must be set before the first update, because `onUpdate` calls it without a check. `add` sets
   * it right after creating the component.
   */
  walk!: (frame: number) => void;
  private frame = 0;

  override onUpdate(dt: number): void {
    // The counter rises first, so the first position is that of frame 1. The base update runs
    // after the move and finds the new position.
    this.walk(++this.frame);
    super.onUpdate(dt);
  }
}

/** A full chapter as the fight's world runs it: sections and fighters that meet shots. */
export function crowd(screen: Screen, joints: readonly SpriteFrame[]) {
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
  for (let i = 0; i < FIGHTERS; i++) {
    add(world, 'Role', joints[i % JOINTS], (node, frame) => {
      // Five rows, 50 apart, in the lower part of the screen: -0.4 * 1334 is -533.6, so fighter 7
      // stands in the third row at -433.6.
      node.setPosition(chapter.groupX(i * 6, frame) - WIDTH / 2, -0.4 * HEIGHT + (i % 5) * 50);
    });
  }
  for (let i = 0; i < SHOTS; i++) {
    add(world, 'Bullet', joints[i % JOINTS], (node, frame) => {
      // Shots are 4.4 apart, climb 12 per frame and wrap at the top. Shot 100 in frame 80 gets
      // (440 + 960) % 1334 = 66, near the lower edge again.
      const way = (i * 4.4 + frame * 12) % HEIGHT;
      node.setPosition(((i * 97) % WIDTH) - WIDTH / 2, way - HEIGHT / 2);
    });
  }

  const collisions: number[] = [];
  const { colliderWorld } = world;
  const oneTest = colliderWorld.oneTest.bind(colliderWorld);
  colliderWorld.oneTest = () => {
    const start = performance.now();
    oneTest();
    collisions.push(performance.now() - start);
  };
  return {
    collisions,
    run() {
      Time.update(DT);
      director.step(DT);
      screen.draw();
    },
  };
}

function add(
  world: FightWorld,
  group: string,
  frame: SpriteFrame | null,
  walk: (node: Node, frame: number) => void,
): Walker {
  const node = new Node(group);
  node.group = group;
  if (frame) node.addComponent(Sprite).spriteFrame = frame;
  node.addComponent(FCircleCollider).radius = RADIUS;
  const walker = node.addComponent(Walker);
  walker.walk = (step) => walk(node, step);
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
  label.digits = true;
  label.fontSize = FONT_SIZE;
  const section = add(world, 'Monsetr', null, (node, frame) => {
    node.setPosition(chapter.groupX(g, frame) - WIDTH / 2, chapter.groupY(g, frame) - HEIGHT / 2);
    for (let j = 0; j < JOINTS; j++) {
      sprites[j].node.setPosition(chapter.jointX(j, frame), chapter.jointY(j, frame));
      sprites[j].white = chapter.flash(g + j, frame);
    }
    // Stays between 100 and 999, so the label has three digits in each frame. Section 25 in frame
    // 1 shows 100 + 926 % 900 = 126.
    label.string = chapter.health(g, frame);
  });
  for (const { node } of [...sprites, label]) node.parent = section.node;
}

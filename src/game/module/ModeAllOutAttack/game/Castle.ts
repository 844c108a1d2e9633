import { type Node, tween, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';

/** Offsets of the explosions from the castle's centre, in the order in which they go off. */
const EXPLOSION_OFFSETS = [
  [-70, 10],
  [60, 50],
  [0, -10],
  [-40, 70],
  [10, 30],
] as const;
const EXPLOSION_INTERVAL_SECONDS = 0.12;
const CASTLE_COLLAPSE_SECONDS = 0.5;
const CASTLE_SHAKE_DISTANCE = 5;

/** The enemy's castle. It shakes when it is hit, and collapses when the player wins. */
export class Castle {
  private readonly imageNode: Node;
  private readonly initialX: number;
  private hasCollapsed = false;

  /** `node` is the enemy's base, and its first child is the castle's image. */
  constructor(
    private readonly world: LevelWorld,
    private readonly node: Node,
  ) {
    [this.imageNode] = node.children;
    this.initialX = this.imageNode.x;
  }

  shake(): void {
    const { imageNode, initialX } = this;
    if (this.hasCollapsed) return;
    Manager.audio.playAudio(SoundDefine.skill_dcj);
    Game.tween(imageNode)
      .stopLast()
      .to(0.04, { x: initialX + CASTLE_SHAKE_DISTANCE, scale: 1.06 })
      .to(0.04, { x: initialX - CASTLE_SHAKE_DISTANCE })
      .to(0.06, { x: initialX, scale: 1 })
      .start();
  }

  /** Plays the collapse animation. It runs in real time, because the game clock is about to stop. */
  collapse(): void {
    const { imageNode, node, world } = this;
    this.hasCollapsed = true;
    const center = node.position;
    tween(imageNode)
      .stopLast()
      .to(CASTLE_COLLAPSE_SECONDS, { scaleY: 0.2, opacity: 0 }, { easing: 'sineIn' })
      .start();
    EXPLOSION_OFFSETS.forEach(([x, y], i) => {
      tween(node)
        .delay(EXPLOSION_INTERVAL_SECONDS * i)
        .call(() => {
          world.showExplosion(center.add(new Vec2(x, y)), 1.6);
        })
        .start();
    });
  }
}

import { type Node, tween, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';

/** Where it bursts, from its middle, one after the other. */
const BURSTS = [
  [-70, 10],
  [60, 50],
  [0, -10],
  [-40, 70],
  [10, 30],
] as const;
const STEP = 0.12;
const FALL = 0.5;
const SHAKE = 5;

/** The enemy's castle, as it takes its blows. */
export class Castle {
  private readonly art: Node;
  private readonly home: number;
  private hasFallen = false;

  /** `node`: where the enemy comes from; its child is what is seen. */
  constructor(
    private readonly world: LevelWorld,
    private readonly node: Node,
  ) {
    [this.art] = node.children;
    this.home = this.art.x;
  }

  shake(): void {
    const { art, home } = this;
    if (this.hasFallen) return;
    Manager.audio.playAudio(SoundDefine.skill_dcj);
    Game.tween(art)
      .stopLast()
      .to(0.04, { x: home + SHAKE, scale: 1.06 })
      .to(0.04, { x: home - SHAKE })
      .to(0.06, { x: home, scale: 1 })
      .start();
  }

  /** It falls in real time: the fight stands still soon. */
  burst(): void {
    const { art, node, world } = this;
    this.hasFallen = true;
    const middle = node.position;
    tween(art).stopLast().to(FALL, { scaleY: 0.2, opacity: 0 }, { easing: 'sineIn' }).start();
    BURSTS.forEach(([x, y], i) => {
      tween(node)
        .delay(STEP * i)
        .call(() => {
          world.showBlast(middle.add(new Vec2(x, y)), 1.6);
        })
        .start();
    });
  }
}

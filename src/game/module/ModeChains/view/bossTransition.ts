import { type Node, tween } from '#engine';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from '../game/ChainsWorld';

const RING = 200;
/** Seven balls close the ring. */
const RING_STEP = 51;

/** The dragon balls leave their row, form a ring over the screen's middle and rise to the sky. */
export function raiseBalls(balls: Node[], root: Node): void {
  balls.forReverse((ball, i) => {
    const place = ball.uiToScenePos;
    ball.parent = root;
    ball.setPosition(place.x, place.y);
    const position = GameUtil.AngleAndLenToPos(RING_STEP * i, RING).clone();
    tween(ball)
      .delay(0.1 * i)
      .to(0.5, { position, scale: 0.7 })
      .by(0.5, { y: 20 })
      .by(0.5, { y: -20 })
      .by(0.8, { y: 1500 })
      .start();
  });
}

/** The sky closes over the whole screen, and opens again. */
export function closeSky(root: Node): void {
  void Manager.loader.loadSpineNode(
    'bones/ui/cloud',
    {
      nodeAttr: { parent: root, x: 0, y: 0, group: 'UI' },
      spAttr: { type: GameSeting.TweenType.Not, defaultAnimation: 'animation', loop: false },
      delayRemove: 3,
    },
    root,
  );
}

const BANKS = [
  { image: 'img/ModeChains/bg/yun01', isFront: false, rise: -200, scale: 3.3 },
  { image: 'img/ModeChains/bg/yun02', isFront: true, rise: 100, scale: 2.5 },
];

/** Clouds that stay around the boss. */
export async function gatherClouds(game: ChainsWorld): Promise<void> {
  const [left, right, , top] = game.scenceSize;
  await Promise.all(
    BANKS.flatMap(({ image, isFront, rise, scale }) =>
      [left, right].map(async (x) => {
        const parent = isFront ? game._topEffectNode : game._botEffectNode;
        const y = top + rise + GameUtil.random(-30, 30);
        const cloud = await Manager.loader.loadSpriteImg(image, {
          nodeAttr: { parent, x, y, scale, opacity: 0 },
        });
        const drift = cloud.addComponent(AutoAmTool);
        drift.amTime = 3 + GameUtil.random(0, 10) / 10;
        drift.resetType(AutoAmType.Float);
        tween(cloud).delay(1).to(1, { opacity: 255 }).start();
      }),
    ),
  );
}

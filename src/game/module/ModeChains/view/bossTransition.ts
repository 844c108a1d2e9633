import { type Node, tween } from '#engine';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from '../game/ChapterWorld';

const DRAGON_BALL_RING_RADIUS = 200;
/** Degrees between two balls. Seven balls complete the ring. */
const DEGREES_BETWEEN_DRAGON_BALLS = 51;

/** Moves the dragon balls out of their row into a ring at the centre of the screen, and then up into the sky. */
export function flyDragonBallsIntoSky(balls: Node[], root: Node): void {
  balls.forReverse((ball, i) => {
    const scenePosition = ball.uiToScenePos;
    ball.parent = root;
    ball.setPosition(scenePosition.x, scenePosition.y);
    const position = GameUtil.AngleAndLenToPos(
      DEGREES_BETWEEN_DRAGON_BALLS * i,
      DRAGON_BALL_RING_RADIUS,
    ).clone();
    tween(ball)
      .delay(0.1 * i)
      .to(0.5, { position, scale: 0.7 })
      .by(0.5, { y: 20 })
      .by(0.5, { y: -20 })
      .by(0.8, { y: 1500 })
      .start();
  });
}

/** Plays an animation of clouds that cover the whole screen and then part again. */
export function playCloudAnimation(root: Node): void {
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

const BOSS_CLOUDS = [
  { image: 'img/ModeChains/bg/yun01', isFront: false, rise: -200, scale: 3.3 },
  { image: 'img/ModeChains/bg/yun02', isFront: true, rise: 100, scale: 2.5 },
];

/** Adds clouds that stay around the boss. */
export async function addBossClouds(game: ChapterWorld): Promise<void> {
  const [left, right, , top] = game.scenceSize;
  await Promise.all(
    BOSS_CLOUDS.flatMap(({ image, isFront, rise, scale }) =>
      [left, right].map(async (x) => {
        const parent = isFront ? game._topEffectNode : game._botEffectNode;
        const y = top + rise + GameUtil.random(-30, 30);
        const cloud = await Manager.loader.loadSpriteImg(image, {
          nodeAttr: { parent, x, y, scale, opacity: 0 },
        });
        const floatAnimation = cloud.addComponent(AutoAmTool);
        floatAnimation.amTime = 3 + GameUtil.random(0, 10) / 10;
        floatAnimation.resetType(AutoAmType.Float);
        tween(cloud).delay(1).to(1, { opacity: 255 }).start();
      }),
    ),
  );
}

import { Node, type Point, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { mgr } from './currentWorld';
import { showSkeletonEffect } from './effects';
import type { FightWorld } from './FightWorld';

const SMOKE_EFFECT_PATH = 'bones/skill/fx_draw';
const EXPLOSION_EFFECT_PATH = 'bones/skill/fx_sdq_explosion2';
/** Seconds between the explosions of two neighbouring pieces. */
const SECONDS_BETWEEN_EXPLOSIONS = 0.05;
const DROPPED_COIN_COUNTS = { perPiece: 2, lastPiece: 10 };
const COIN_SIZE = 78;
/**
 * How coins are thrown. They take `seconds` to fly a distance within `distanceRange`. Then they lie on the ground for
 * `restSeconds`, and take `gatherSeconds` to fly to the hero.
 */
const COIN_THROW_SETTINGS = {
  distanceRange: [60, 240] as const,
  seconds: 0.3,
  restSeconds: 0.05,
  gatherSeconds: 0.3,
};

/** Degrees between the directions of two consecutive coins. The golden angle distributes the coins evenly. */
const GOLDEN_ANGLE_DEGREES = 137.5;

/** Paths of the effects that `explodeLargeEnemy` shows, for preloading. */
export const FINAL_EXPLOSION_EFFECT_PATHS = [SMOKE_EFFECT_PATH, EXPLOSION_EFFECT_PATH];

/**
 * Blows up a large enemy piece by piece and lets coins fly to the hero. Each piece is either a position or a node,
 * which is destroyed when it explodes. The explosions run in real time, because the fight may be in slow motion.
 */
export function explodeLargeEnemy(world: FightWorld, pieces: readonly Point[]): void {
  pieces.forEach((piece, i) => {
    const isLast = i === pieces.length - 1;
    Time.delay(SECONDS_BETWEEN_EXPLOSIONS * i, () => {
      if (mgr !== world) return;
      showExplosionAt(world, new Vec2(piece.x, piece.y), isLast);
      if (piece instanceof Node) piece.destroy();
    });
  });
}

function showExplosionAt(world: FightWorld, position: Vec2, isLast: boolean): void {
  const nodeAttr = { parent: world._topEffectNode, position, scale: isLast ? 2 : 1.3 };
  void showSkeletonEffect(world, isLast ? EXPLOSION_EFFECT_PATH : SMOKE_EFFECT_PATH, {
    nodeAttr,
    delayRemove: 0.6,
  });
  void throwCoins(world, position, isLast ? DROPPED_COIN_COUNTS.lastPiece : DROPPED_COIN_COUNTS.perPiece);
  if (!isLast) return;
  Manager.audio.playAudio(SoundDefine.sfx_skill_blast);
  Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
}

async function throwCoins(world: FightWorld, from: Vec2, count: number): Promise<void> {
  const { icon } = Cfg.CurrencyConfig.get(CurrencyConfigDefine.Coin)!;
  const first = await Manager.loader.loadSpriteImg(icon, null, world.gameNode);
  if (mgr !== world) return first.destroy();
  const coins = Array.from({ length: count }, (_, i) => (i === 0 ? first : first.copy()));
  const [near, far] = COIN_THROW_SETTINGS.distanceRange;
  for (const [i, coin] of coins.entries()) {
    // The index determines the direction of each coin. Random numbers would have to come from the fight's seeded
    // generator, which visual effects shouldn't use.
    const angle = GOLDEN_ANGLE_DEGREES * i + from.x;
    const ground = from.add(
      GameUtil.AngleAndLenToPos(angle, near + ((GOLDEN_ANGLE_DEGREES * i) % (far - near))),
    );
    const hero = world.mainRole?.bodyPosition ?? ground;
    coin.setContentSize(COIN_SIZE, COIN_SIZE);
    coin.setAttribute({ parent: world.topUINode, position: from, scale: 0.4 });
    tween(coin)
      .to(COIN_THROW_SETTINGS.seconds, { position: ground, scale: 1 }, { easing: 'sineOut' })
      .delay(COIN_THROW_SETTINGS.restSeconds)
      .to(COIN_THROW_SETTINGS.gatherSeconds, { position: hero, scale: 0.5 }, { easing: 'sineIn' })
      .destroySelf()
      .start();
  }
}

import { Node, type Point, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { mgr } from './current';
import { showFigure } from './effects';
import type { FightWorld } from './FightWorld';

const PUFF = 'bones/skill/fx_draw';
const BLAST = 'bones/skill/fx_sdq_explosion2';
/** Seconds from one piece to the next. */
const STEP = 0.05;
const COINS = { piece: 2, last: 10 };
const COIN_SIZE = 78;
/** How far coins are thrown, and the seconds that they fly, lie and are gathered. */
const THROW = { reach: [60, 240] as const, seconds: 0.3, rest: 0.05, gather: 0.3 };

/** Degrees from one coin's way to the next. */
const GOLDEN_TURN = 137.5;

/** What the last blow needs, fetched before it falls. */
export const LAST_BLOW = [PUFF, BLAST];

/**
 * A great enemy bursts, piece by piece, and coins fly to the hero. Pieces that are nodes go with it; of others only the
 * place counts. It runs in real time, as the fight may stand almost still.
 */
export function burstApart(world: FightWorld, pieces: readonly Point[]): void {
  pieces.forEach((piece, i) => {
    const isLast = i === pieces.length - 1;
    Time.delay(STEP * i, () => {
      if (mgr !== world) return;
      burst(world, new Vec2(piece.x, piece.y), isLast);
      if (piece instanceof Node) piece.destroy();
    });
  });
}

function burst(world: FightWorld, position: Vec2, isLast: boolean): void {
  const nodeAttr = { parent: world._topEffectNode, position, scale: isLast ? 2 : 1.3 };
  void showFigure(world, isLast ? BLAST : PUFF, { nodeAttr, delayRemove: 0.6 });
  void throwCoins(world, position, isLast ? COINS.last : COINS.piece);
  if (!isLast) return;
  Manager.audio.playAudio(SoundDefine.sfx_skill_blast);
  Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
}

async function throwCoins(world: FightWorld, from: Vec2, count: number): Promise<void> {
  const { icon } = Cfg.CurrencyConfig.get(CurrencyConfigDefine.Coin)!;
  const first = await Manager.loader.loadSpriteImg(icon, null, world.gameNode);
  if (mgr !== world) return first.destroy();
  const coins = Array.from({ length: count }, (_, i) => (i === 0 ? first : first.copy()));
  const [near, far] = THROW.reach;
  for (const [i, coin] of coins.entries()) {
    // All around and never twice the same way, without a draw of the fight's chances.
    const turn = GOLDEN_TURN * i + from.x;
    const ground = from.add(GameUtil.AngleAndLenToPos(turn, near + ((GOLDEN_TURN * i) % (far - near))));
    const hero = world.mainRole?.bodyPosition ?? ground;
    coin.setContentSize(COIN_SIZE, COIN_SIZE);
    coin.setAttribute({ parent: world.topUINode, position: from, scale: 0.4 });
    tween(coin)
      .to(THROW.seconds, { position: ground, scale: 1 }, { easing: 'sineOut' })
      .delay(THROW.rest)
      .to(THROW.gather, { position: hero, scale: 0.5 }, { easing: 'sineIn' })
      .destroySelf()
      .start();
  }
}

import type { TouchEvent } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from '../game/ChainsWorld';
import { PassType } from '../game/kinds';

type Steer = (game: ChainsWorld, event: TouchEvent) => void;

/** The hero stays so far within the field's edges. */
const MARGIN = 50;

const slide: Steer = (game, { delta }) => {
  const hero = game.mainRole!;
  const [left, right] = game.scenceSize;
  const x = hero.node.x + delta.x / game.gameCamera.cutZoomRatio;
  hero.node.x = GameUtil.clampf(x, left + MARGIN, right - MARGIN);
  game.field.carryHero(hero.node.x);
  for (const helper of game.helpers.of(hero)) helper.follow(hero);
};

const walk: Steer = ({ mainRole, gameCamera }, { delta }) => {
  mainRole!.setPosition(mainRole!.position.addSelf(delta.mul(1 / gameCamera.cutZoomRatio)));
};

/** His helpers shoot the same way. */
const aim: Steer = ({ mainRole, lineNode, helpers }, { location }) => {
  const hero = mainRole!;
  const angle = GameUtil.GetAngle(hero.position, Game.touchToGamePos(location)) + 90;
  lineNode.setAttribute({ opacity: 155, angle });
  for (const each of [hero, ...helpers.of(hero)]) {
    each.forwardDirection.set(GameUtil.AngleAndLenToPos(angle));
  }
  hero.roleNode!.angle = angle + 180;
};

const shoot: Steer = ({ mainRole }) => mainRole!.firstSkill?.use();

/** What a finger does as it comes down, and as it moves. */
export const STEERING: Record<PassType, { start?: Steer; move?: Steer }> = {
  [PassType.Forward]: { move: slide },
  [PassType.ForwardMoveExtend]: { move: slide },
  [PassType.Move]: { move: walk },
  [PassType.D360]: { start: aim, move: aim },
  [PassType.Breakout]: { start: shoot },
};

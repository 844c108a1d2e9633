import type { GameTouchEvent } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from '../game/ChapterWorld';
import { PassType } from '../game/enums';

type SteeringHandler = (game: ChapterWorld, event: GameTouchEvent) => void;

/** Minimum distance between the hero and the edges of the field. */
const BATTLEFIELD_EDGE_MARGIN = 50;

const slideHero: SteeringHandler = (game, { delta }) => {
  const hero = game.mainRole!;
  const [left, right] = game.scenceSize;
  const x = hero.node.x + delta.x / game.gameCamera.cutZoomRatio;
  hero.node.x = GameUtil.clampf(x, left + BATTLEFIELD_EDGE_MARGIN, right - BATTLEFIELD_EDGE_MARGIN);
  game.battlefield.moveGroundUnderHero(hero.node.x);
  for (const helper of game.helperHeroes.getHelperHeroes(hero)) helper.follow(hero);
};

const moveHero: SteeringHandler = ({ mainRole, gameCamera }, { delta }) => {
  mainRole!.setPosition(mainRole!.position.addSelf(delta.mul(1 / gameCamera.cutZoomRatio)));
};

/** Aims the hero and his helpers at the touched point. */
const aimHeroes: SteeringHandler = ({ mainRole, lineNode, helperHeroes }, { location }) => {
  const hero = mainRole!;
  const angle = GameUtil.GetAngle(hero.position, Game.touchToGamePos(location)) + 90;
  lineNode.setAttribute({ opacity: 155, angle });
  for (const each of [hero, ...helperHeroes.getHelperHeroes(hero)]) {
    each.forwardDirection.set(GameUtil.AngleAndLenToPos(angle));
  }
  hero.roleNode!.angle = angle + 180;
};

const useHeroSkill: SteeringHandler = ({ mainRole }) => mainRole!.firstSkill?.use();

/** Functions that handle the start and the movement of a touch, by level type. */
export const STEERING_HANDLERS: Record<PassType, { start?: SteeringHandler; move?: SteeringHandler }> = {
  [PassType.Forward]: { move: slideHero },
  [PassType.ForwardMoveExtend]: { move: slideHero },
  [PassType.Move]: { move: moveHero },
  [PassType.D360]: { start: aimHeroes, move: aimHeroes },
  [PassType.Breakout]: { start: useHeroSkill },
};

import { GAME_MODES, type Mode } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import { ADController } from '#game/module/ad/ADController';
import { RBadgeController } from '#game/module/badge/RBadgeController';
import { BottomBarController } from '#game/module/bottombar/BottomBarController';
import { BuffController } from '#game/module/fight/buff/BuffController';
import { FightController } from '#game/module/fight/FightController';
import { SkillController } from '#game/module/fight/skill/SkillController';
import { GuidesController } from '#game/module/guides/GuidesController';
import { ItemController } from '#game/module/item/ItemController';
import { LoadingController } from '#game/module/loading/LoadingController';
import { ModeBackpackHeroController } from '#game/module/lobby/ModeBackpackHeroController';
import { ModeAllOutAttackController } from '#game/module/ModeAllOutAttack/ModeAllOutAttackController';
import { ModeBulletsReboundController } from '#game/module/ModeBulletsRebound/ModeBulletsReboundController';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { ModeDragonWarController } from '#game/module/ModeDragonWar/ModeDragonWarController';
import { GuardingMidController } from '#game/module/ModeGuardingMid/GuardingMidController';
import { ModeJumpBallController } from '#game/module/ModeJumpBall/ModeJumpBallController';
import { ModeManGuardsController } from '#game/module/ModeManGuards/ModeManGuardsController';
import { ModeMaterialController } from '#game/module/ModeMaterial/ModeMaterialController';
import { ModePickUpBulletsController } from '#game/module/ModePickUpBullets/ModePickUpBulletsController';
import { ModeThrowingKnifeController } from '#game/module/ModeThrowingKnife/ModeThrowingKnifeController';
import { TideDefendController } from '#game/module/ModeTideDefend/TideDefendController';
import { registerLevelController } from '#game/module/miniGames/registerLevelController';
import { PayController } from '#game/module/pay/PayController';
import { SettingController } from '#game/module/setting/SettingController';
import { ShopController } from '#game/module/shop/ShopController';
import { modeCodeLoader } from './modeCodeLoader';
import { runStartupStep } from './runStartupStep';

/**
 * The controllers of all features. Each controller is created once at startup. Their order matters, because the latest
 * of several listeners with the same priority runs first.
 */
export const CONTROLLER_CLASSES: (new () => unknown)[] = [
  RBadgeController,
  LoadingController,
  GuidesController,
  SettingController,
  ItemController,
  ShopController,
  PayController,
  ADController,
  BottomBarController,
  FightController,
  SkillController,
  BuffController,
  ModeBackpackHeroController,
  ModeThrowingKnifeController,
  ModePickUpBulletsController,
  ModeBulletsReboundController,
  ModeChainsController,
  ModeMaterialController,
  TideDefendController,
  ModeManGuardsController,
  ModeAllOutAttackController,
  ModeDragonWarController,
  GuardingMidController,
  ModeJumpBallController,
];

export function ModuleLauncher(): void {
  /** Modes whose controller is in the list. All other modes get a generic controller. */
  const modesWithController = new Set<Mode | undefined>();
  for (const Controller of CONTROLLER_CLASSES) {
    void runStartupStep(Controller.name, () => {
      const { mode } = new Controller() as MVC.MController<MVC.BaseModel & { gameMode?: Mode }>;
      modesWithController.add(mode?.gameMode);
    });
  }
  for (const [name, { folder }] of Object.entries(GAME_MODES)) {
    const mode = Number(name);
    if (modeCodeLoader.has(folder) && !modesWithController.has(mode))
      void runStartupStep(folder, () => registerLevelController(mode));
  }
}

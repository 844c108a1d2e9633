import { component, field, Node, ProgressBar, Sprite, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { hideHand } from '#game/module/fight/ui/steeringHand';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { GameUtil } from '#game/util/GameUtil';
import type { ReboundWorld } from '../game/ReboundWorld';

const SHOT = 'img/ModeBulletsRebound/img_bullet';

/** Aims at the finger, and shoots when it leaves; shows both lives and the shots left. */
@component('M32_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M32_FightUIView extends LevelHud {
  /** Its first child is the template of a shot. */
  @field(Node) shots!: Node;
  @field(ProgressBar) roleBar!: ProgressBar;
  @field(Sprite) roleIcon!: Sprite;
  @field(ProgressBar) enemyBar!: ProgressBar;
  @field(Sprite) enemyIcon!: Sprite;

  override get game(): ReboundWorld | null {
    return super.game as ReboundWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_GameRoundType, this.onFight_GameRoundType, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  override setInfo(): void {
    super.setInfo();
    const { mainRole, monster } = this.game!;
    const icons = [
      [mainRole?.myData?.icon, this.roleIcon],
      [monster?.monCfg.icon, this.enemyIcon],
    ] as const;
    for (const [icon, sprite] of icons) {
      if (icon) void Manager.loader.loadSpriteToSprit(icon, sprite, this.node);
    }
    this.onFight_GameRoundType();
  }

  /** In each frame of the fight. */
  override onUpdate(): void {
    const { mainRole, monster } = this.game!;
    this.roleBar.progress = Math.max(0, mainRole?.curHpProgress ?? 0);
    this.enemyBar.progress = Math.max(0, monster?.curHpProgress ?? 0);
  }

  /** A shot may have gone. */
  onFight_GameRoundType(): void {
    const { mainRole, miniGameCfg } = this.game!;
    const left = mainRole?.knifeController.bulletNum ?? 0;
    const { children } = this.shots;
    for (let i = 0; i < (miniGameCfg.bullet ?? 0); i++) {
      const slot = children[i] ?? this.shots.addChild(children[0].copy());
      const picture = SHOT + (left > i ? 1 : 0);
      void Manager.loader.loadSpriteToSprit(picture, slot.getComponent(Sprite)!, this.node);
    }
  }

  override onTouchMove({ location }: TouchEvent): void {
    const { game } = this;
    if (this.finger) hideHand(this.finger);
    if (!game?.mainRole) return;
    game.aim((GameUtil.GetAngle(game.mainRole.bodyPosition, Game.touchToGamePos(location)) + 90) % 360);
  }

  onTouchEnd(): void {
    this.game?.release();
  }
}

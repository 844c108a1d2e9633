import { component, field, Label, Node, platform, Skeleton, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { PickUpBulletsWorld } from '../game/PickUpBulletsWorld';
import { AIMING_HAND_STYLE_INDEX } from '../level/MPUBMapSetting';
import type { PickUpResult } from './M31_Pop_GameEnd';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModePickUpBullets/M31_FightScene': M31_FightScene;
  }
}

/** The firing animation of the aiming hand starts this many seconds before the next drop. */
const FIRING_ANIMATION_LEAD_SECONDS = 0.3;

/** The scene with the hand that drops bullets into a machine of springs and pipes. */
@component('M31_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M31_FightScene extends LevelScene<PickUpBulletsWorld> {
  @field(Node) launcher0!: Node;
  @field(Node) launcher1!: Node;
  @field(Node) launcher2!: Node;
  @field(Label) launcher0Num!: Label;
  @field(Label) launcher1Num!: Label;
  @field(Label) launcher2Num!: Label;
  /** The visible hand. It depends on `handStyle`. */
  launcher: Node | null = null;
  launcherNum: Label | null = null;
  handStyle = 0;
  protected override readonly resultDelaySeconds = 1;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M31_Update_Hand_Style, this.updateHandStyle, this);
    Notifier.changeListener(on, ListenID.M31_Update_Bullet_Num, this.updateBulletsNum, this);
  }

  protected override createWorld(param: LevelParam): PickUpBulletsWorld {
    return new PickUpBulletsWorld(param);
  }

  protected override startLevel(game: PickUpBulletsWorld): void {
    super.startLevel(game);
    game.gameStartPlayTime = platform.now();
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.game) this.launcher?.setPosition(this.game.joytPos.x, this.game.joytPos.y);
  }

  updateHandStyle(): void {
    const { game } = this;
    this.handStyle = game!.mapSettingComp?.handStyle ?? 0;
    const launchers = [this.launcher0, this.launcher1, this.launcher2];
    const labels = [this.launcher0Num, this.launcher1Num, this.launcher2Num];
    const style = launchers[this.handStyle] ? this.handStyle : 0;
    this.launcher = launchers[style].setActive(true);
    this.launcherNum = labels[style];
    this.launcherNum.string = String(game!.bulletNum);
  }

  /** Updates the displayed number of bullets. The aiming hand first plays its firing animation. */
  updateBulletsNum(): void {
    const { game, launcher } = this;
    if (!game || !launcher) return;
    if (this.handStyle !== AIMING_HAND_STYLE_INDEX) {
      this.updateBulletCountLabel();
      return;
    }
    tween(launcher)
      .delay(Math.max(0, game.bulletDropIntervalSeconds - FIRING_ANIMATION_LEAD_SECONDS))
      .call(() => {
        launcher.getComponentInChildren(Skeleton)?.setAnimation(0, 'fire', false);
        this.updateBulletCountLabel();
      })
      .start();
  }

  private updateBulletCountLabel(): void {
    if (this.game) this.launcherNum!.string = String(this.game.bulletNum);
  }

  protected override createResultViewParams(game: PickUpBulletsWorld, isWin: boolean): PickUpResult {
    return {
      ...super.createResultViewParams(game, isWin),
      playSecond: Math.round((platform.now() - game.gameStartPlayTime) / 1000),
      killNum: game.killMonsterNum,
      allNum: game.allMonsterCount,
    };
  }
}

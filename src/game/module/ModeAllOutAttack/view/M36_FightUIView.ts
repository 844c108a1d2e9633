import { component, field, Label, ProgressBar } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import type { CastleAttackWorld } from '../game/CastleAttackWorld';

/** Shows how much health the enemy's base has left. */
@component('M36_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M36_FightUIView extends LevelHud {
  protected override _viewBgm = SoundDefine.sfx_qjcj_bgm;
  @field(ProgressBar) baseHealth!: ProgressBar;
  @field(Label) percent!: Label;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M36_Update_Progress, this.updateProgress, this);
  }

  updateProgress(): void {
    const game = this.game as CastleAttackWorld | null;
    if (!game) return;
    const { allHurt, allHp } = game;
    // Calculate the percentage from whole numbers, because a rounding error could lower it by one.
    const remainingHp = Math.max(0, allHp - allHurt);
    this.baseHealth.progress = remainingHp / allHp;
    this.percent.string = String(Math.floor((100 * remainingHp) / allHp));
  }
}

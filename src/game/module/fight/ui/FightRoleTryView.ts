import { component, field, type Point, Sprite } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { showTrialAbility, showTrialCharacter } from './trial';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/fight/FightRoleTryView': FightRoleTryView;
  }
}

/**
 * Offers a hero that the player can try out in this fight after watching a rewarded ad. The fight continues while the
 * view is open.
 */
@component('FightRoleTryView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.uiqueue(MVC.eUIQueue.Panel)
@MVC.transition(EaseScaleTransition)
export class FightRoleTryView extends Pop<{ cfg: Readonly<RoleUnlockRow>; pos?: Point }> {
  override UItype = GameSeting.TweenType.Not;
  @field(GameSkeleton) mySkeleton!: GameSkeleton;
  @field(Sprite) gradeTag: Sprite | null = null;

  private get heroUnlockRow(): Readonly<RoleUnlockRow> {
    return this.param.cfg;
  }

  override onOpen(): void {
    super.onOpen();
    const { spine, roleName, startSkill, startBuff } = this.heroUnlockRow;
    void showTrialCharacter(this.mySkeleton, spine, 'idle');
    this.labelArr[0].string = roleName;
    showTrialAbility(this.nodeArr[0], startSkill ? ModeCfg.Skill.get(startSkill) : undefined, 'block/icon');
    showTrialAbility(this.nodeArr[1], startBuff ? ModeCfg.Buff.get(startBuff) : undefined, 'iconBox/img');
  }

  override onBtn(_event: unknown, data: string): void {
    if (data !== 'Video') return;
    this.getReward();
    this.close();
  }

  getReward(): void {
    const { id } = this.heroUnlockRow;
    const { pos } = this.param;
    const mode = Game.getCutMode();
    if (mode === Game.Mode.ROUGUELIKE) Notifier.send(ListenID.Fight_onChangeRole, id);
    if (mode === Game.Mode.TOWER) Notifier.send(ListenID.Fight_AddPet, id, pos && { ...pos });
  }
}

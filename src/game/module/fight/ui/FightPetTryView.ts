import { component, field } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { showTrialAbility, showTrialCharacter } from './trial';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/fight/FightPetTryView': FightPetTryView;
  }
}

/** Offers a companion that the player can try out in this fight after watching a rewarded ad. */
@component('FightPetTryView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.uiqueue(MVC.eUIQueue.Panel)
@MVC.transition(EaseScaleTransition)
export class FightPetTryView extends Pop<{ roleID: number }> {
  @field(GameSkeleton) mySkeleton!: GameSkeleton;

  override onOpen(): void {
    super.onOpen();
    Manager.audio.playAudio(SoundDefine.pettry);
    const pet = Cfg.RoleUnlock.get(this.param.roleID);
    if (!pet) return;
    void showTrialCharacter(this.mySkeleton, pet.spine, 'run');
    this.labelArr[0].string = pet.roleName;
    showTrialAbility(
      this.nodeArr[0],
      pet.startSkill ? ModeCfg.Skill.get(pet.startSkill) : undefined,
      'iconBox/img',
    );
  }

  override onBtn(_event: unknown, data: string): void {
    if (data !== 'Video') return;
    Notifier.send(ListenID.Fight_AddPet, this.param.roleID);
    this.close();
  }
}

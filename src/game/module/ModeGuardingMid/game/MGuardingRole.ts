import { component, type Size } from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Manager } from '#game/manager/Manager';
import { Role } from '#game/module/fight/entity/Role';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { becomeGuard } from './becomeGuard';
import type { GuardingWorld } from './GuardingWorld';

/** Skills that bring one more figure to his side. */
const COMPANIONS = [9220, 9240, 9260, 9280, 9300];
/** Of his picture: what can be hit. */
const BODY = 0.7;

/** The hero: he fires up the field by himself, and the player moves him sideways. */
@component('MGuardingRole')
export class MGuardingRole extends Role {
  protected override readonly _logicTime = 0;

  override get game(): GuardingWorld | null {
    return super.game as GuardingWorld | null;
  }

  override get settingScale(): number {
    return 0.5;
  }

  override setRole(): void {
    becomeGuard(this, this.game?.miniGameCfg.roleId);
  }

  override onNewSize({ width, height }: Size): void {
    this.fitTo({ width: BODY * width, height: BODY * height } as Size);
    this.skillMgr?.launchPoint.set(this.bodyPosition.subSelf(this.position));
  }

  override addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    const skill = super.addSkillByData(row, isAuto, isStart);
    if (skill && COMPANIONS.includes(skill.id)) void this.placeCompanion(skill);
    return skill;
  }

  private async placeCompanion(skill: BaseSkill): Promise<void> {
    const [x = 0, y = 0] = skill.skillCfg.releasePos ?? [];
    const figure: GameSkeleton = await Manager.loader.loadSpineNode(
      this.myData!.spine!,
      // The place is the field's, the node is smaller.
      {
        nodeAttr: { parent: this.node, x: x / this.node.scale, y: y / this.node.scale },
        spAttr: { defaultAnimation: 'idle', loop: true },
      },
      this.node,
    );
    skill.mySkeleton = figure;
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const taken = super.behit(hurt);
    if (taken) this.game?.showDamageDisplay(taken, this.haedPosition);
    return taken;
  }

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game?.sendEvent('BatchFail');
    quorinSdk.vibrate(0);
    endFight(false);
  }
}

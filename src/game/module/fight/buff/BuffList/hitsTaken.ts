import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { SubSkillRow } from '#game/module/fight/skill/Sub';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { BuffItem } from '../BuffItem';
import { addArmor, applyHitOrHeal, findTargetsAround } from '../hits';

/**
 * A buff that gains a stack when the owner is hit, and may respond with a skill. If the buff can have several stacks,
 * it starts with none.
 */
@component('Buff_OnBehit')
export class Buff_OnBehit extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_BeHit, this.onDamaged);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onDamaged({ owner: attacker }: Hurt.Data): void {
    if (!this.isWeight) return;
    this.addLayer();
    const pos = (attacker ?? this.owner).position.clone();
    for (const { type, data } of this.specialMap) {
      if (type !== GameatrDefine.useSkill) continue;
      this.owner.skillMgr?.useSubSkill(data as unknown as SubSkillRow, GameSeting.Release.OnBehit, { pos });
    }
  }
}

/** Seconds between a hit and the reflected damage. */
const DAMAGE_REFLECTION_DELAY_SECONDS = 0.5;
const DAMAGE_REFLECTION_EFFECT_SECONDS = 2;

/**
 * Reflects damage to the attacker. If the table row defines an area of effect, entities around the attacker are
 * damaged, too.
 */
@component('Buff_ReboundDam')
export class Buff_ReboundDam extends Buff_OnBehit {
  override onLoad(): void {}

  override onDamaged({ owner: attacker }: Hurt.Data): void {
    if (!attacker || !this.isWeight) return;
    const position = attacker.position.clone();
    if (attacker.isActive) {
      const isWide = !!this.cutVo.effectArea;
      const targets = isWide ? findTargetsAround(this, position, [attacker.campType]) : [attacker];
      const ids = targets.map(({ ID }) => ID);
      const reflectRatio = this.mgr.getAttr(GameatrDefine.ReboundDamPer);
      const extra = this.getAttributeValue(GameatrDefine.ReboundDamVal);
      const { owner } = this;
      owner.delayByGame(() => {
        targets.forEach((target, i) => {
          if (!target.isActive || target.ID !== ids[i]) return;
          const baseVal = Math.abs(target.curHp * reflectRatio + extra);
          applyHitOrHeal({ baseVal, owner }, target.position, (hurt) => target.behit(hurt));
        });
      }, DAMAGE_REFLECTION_DELAY_SECONDS);
    }
    const [path, animation] = Cfg.BulletEffect.tryGet(this.otherValue[0])[1]?.spine ?? [];
    if (!path) return;
    void this.game!.showEffectByPath(path, {
      nodeAttr: { x: position.x, y: position.y },
      spAttr: { defaultAnimation: animation || 'animation' },
      delayRemove: DAMAGE_REFLECTION_EFFECT_SECONDS,
    });
  }
}

/**
 * Each hit on the owner activates this buff if the owner's hit points are at or below a certain fraction of the
 * maximum, and deactivates it otherwise.
 */
@component('Buff_OnLifeVal')
export class Buff_OnLifeVal extends Buff_OnBehit {
  override onDamaged(): void {
    this.setLayer(this.owner.curHpProgress <= this.otherValue[0] ? 1 : 0);
  }
}

@component('Buff_OnBehitAddArmor')
export class Buff_OnBehitAddArmor extends Buff_OnBehit {
  /**
   * Does nothing, so that the buff starts with a stack. In the base class, a stackable buff starts without one, and
   * would have no effect here.
   */
  override onLoad(): void {}

  override onDamaged(): void {
    if (this.isWeight) addArmor(this);
  }
}

/** Adds other buffs whenever the owner is hit while its hit points are below a certain fraction of the maximum. */
@component('Buff_HPLink')
export class Buff_HPLink extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_BeHit, this.onDamaged);
  }

  onDamaged(): void {
    if (this.listener!.curHpProgress < this.otherValue[0]) this.excute();
  }

  override excute(): void {
    // If the fight is already paused for another reason, it must not be resumed here.
    const isRunning = this.game?.gameState === Game.State.START;
    if (isRunning) Notifier.send(ListenID.Fight_SetPause, true);
    for (const { type, data } of this.specialMap) {
      if (type === GameatrDefine.addObjectBuff) this.listener!.addBuff(data[0]);
    }
    if (isRunning) Notifier.send(ListenID.Fight_SetPause, false);
  }
}

/** The spawner's status while a wave is being fought. */
const ROUND_STATUS_BATTLE = 1;

/** Like `Buff_HPLink`, but uses up a stack each time. Each new wave adds a stack. */
@component('Buff_HPLinkOnce')
export class Buff_HPLinkOnce extends Buff_HPLink {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundStateChange, this);
  }

  override excute(): void {
    if (this.buffLayer === 0) return;
    super.excute();
    this.unuseLayer();
  }

  private onRoundStateChange(): void {
    const spawner = this.game?.bronMonsterMgr as { cutStatus?: number } | null | undefined;
    if (spawner?.cutStatus === ROUND_STATUS_BATTLE) this.addLayer();
  }
}

/** Blocks hits on the owner. Each blocked hit uses up a stack. */
@component('Buff_ResistDamage')
export class Buff_ResistDamage extends BuffItem {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override onLoad(): void {
    this.setLayer(this.cutVo.isOverlay);
  }

  override unuseLayer(delta = -1): void {
    this.showBuffEffect();
    super.unuseLayer(delta);
    if (this.buffLayer === 0) this.mgr.clearBuff(this);
  }
}

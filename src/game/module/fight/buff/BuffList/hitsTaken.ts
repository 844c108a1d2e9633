import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { SubRow } from '#game/module/fight/skill/Sub';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { BuffItem } from '../BuffItem';
import { addArmor, around, deal } from '../hits';

/** Grows with the hits that its owner takes, when its layers stack, and may answer them with a skill. */
@component('Buff_OnBehit')
export class Buff_OnBehit extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_BeHit, this.onBehit);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onBehit({ owner: attacker }: Hurt.Data): void {
    if (!this.isWeight) return;
    this.addLayer();
    const pos = (attacker ?? this.owner).position.clone();
    for (const { type, data } of this.specialMap) {
      if (type !== GameatrDefine.useSkill) continue;
      this.owner.skillMgr?.useSubSkill(data as unknown as SubRow, GameSeting.Release.OnBehit, { pos });
    }
  }
}

/** Seconds until the blow comes back, and for which it is seen. */
const REBOUND = 0.5;
const REBOUND_SHOWN = 2;

/** Gives hits back to the attacker, and to those around him when the row has a reach. */
@component('Buff_ReboundDam')
export class Buff_ReboundDam extends Buff_OnBehit {
  override onLoad(): void {}

  override onBehit({ owner: attacker }: Hurt.Data): void {
    if (!attacker || !this.isWeight) return;
    const place = attacker.position.clone();
    if (attacker.isActive) {
      const isWide = !!this.cutVo.effectArea;
      const targets = isWide ? around(this, place, [attacker.campType]) : [attacker];
      const lives = targets.map(({ ID }) => ID);
      const share = this.mgr.getAttr(GameatrDefine.ReboundDamPer);
      const more = this.amount(GameatrDefine.ReboundDamVal);
      const { owner } = this;
      owner.delayByGame(() => {
        targets.forEach((target, i) => {
          if (!target.isActive || target.ID !== lives[i]) return;
          const baseVal = Math.abs(target.curHp * share + more);
          deal({ baseVal, owner }, target.position, (hurt) => target.behit(hurt));
        });
      }, REBOUND);
    }
    const [figure, animation] = Cfg.BulletEffect.tryGet(this.otherValue[0])[1]?.spine ?? [];
    if (!figure) return;
    void this.game!.showEffectByPath(figure, {
      nodeAttr: { x: place.x, y: place.y },
      spAttr: { defaultAnimation: animation || 'animation' },
      delayRemove: REBOUND_SHOWN,
    });
  }
}

/** Works while its owner has no more than a share of his hit points. */
@component('Buff_OnLifeVal')
export class Buff_OnLifeVal extends Buff_OnBehit {
  override onBehit(): void {
    this.setLayer(this.owner.curHpProgress <= this.otherValue[0] ? 1 : 0);
  }
}

@component('Buff_OnBehitAddArmor')
export class Buff_OnBehitAddArmor extends Buff_OnBehit {
  /** No hit adds a layer: without its first one it would never give anything. */
  override onLoad(): void {}

  override onBehit(): void {
    if (this.isWeight) addArmor(this);
  }
}

/** Every hit below a share of the hit points brings further buffs. */
@component('Buff_HPLink')
export class Buff_HPLink extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_BeHit, this.onBehit);
  }

  onBehit(): void {
    if (this.listener!.curHpProgress < this.otherValue[0]) this.excute();
  }

  override excute(): void {
    // A fight that stands still for another reason must not go on by this.
    const isRunning = this.game?.gameState === Game.State.START;
    if (isRunning) Notifier.send(ListenID.Fight_SetPause, true);
    for (const { type, data } of this.specialMap) {
      if (type === GameatrDefine.addObjectBuff) this.listener!.addBuff(data[0]);
    }
    if (isRunning) Notifier.send(ListenID.Fight_SetPause, false);
  }
}

/** The spawner's status while a wave fights. */
const BATTLE = 1;

/** The same once, and once more in every battle round. */
@component('Buff_HPLinkOnce')
export class Buff_HPLinkOnce extends Buff_HPLink {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundState, this);
  }

  override excute(): void {
    if (this.buffLayer === 0) return;
    super.excute();
    this.unuseLayer();
  }

  private onRoundState(): void {
    const spawner = this.game?.bronMonsterMgr as { cutStatus?: number } | null | undefined;
    if (spawner?.cutStatus === BATTLE) this.addLayer();
  }
}

/** Takes hits in its owner's place, one a layer. */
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

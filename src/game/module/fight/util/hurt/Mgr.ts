import { host } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { Data } from './Data';
import { Type } from './Type';

/** At this share of its hit points a target counts as nearly dead. */
const NEARLY_DEAD = 0.3;

/** Decides for one target which hits land, and how much they deal. */
export class Mgr {
  /** Seconds until a hit may hurt the target again, by the hit's identity. */
  readonly list = new Map<number, number>();

  constructor(readonly owner: OrganismBase) {}

  /** The record with its damage in `val`, which the target takes off itself; nothing when the hit doesn't land. */
  checkHurt(hurt: Data): Data | undefined {
    if (this.owner.isInvincible) return undefined;
    if (hurt.hurCd !== 0) {
      if (this.list.has(hurt.hid)) return undefined;
      // Also for a hit that the target then resists.
      this.list.set(hurt.hid, hurt.hurCd);
    }
    return this.onHurt(hurt);
  }

  onHurt(hurt: Data): Data | undefined {
    const target = this.owner;
    const attacker = hurt.owner?.isActive ? hurt.owner : null;
    // One record meets many targets: what became of it on the last one doesn't count here.
    if (!hurt.isSlash) hurt.type = Type.Default;
    hurt.isCrit = Game.weightFloat(hurt.critRate);
    if (hurt.isCrit && !hurt.isSlash) hurt.type = Type.Critical;

    let bonus = attacker?.buffMgr ? attackBonus(hurt, attacker, target) : 0;
    if (attacker?.buffMgr) execute(hurt, attacker, target, bonus);

    const guard = target.buffMgr;
    const isBlocked =
      guard?.isHasAttr(GameatrDefine.shieldBlock) &&
      Game.weightFloat(guard.getAttr(GameatrDefine.shieldBlock));
    if (isBlocked && !hurt.isSlash) hurt.type = Type.Block;
    if (guard) {
      bonus += guard.getAttr(GameatrDefine.deepHurt);
      const resisting = guard.attrBuffMap.get(GameatrDefine.resistDam)?.find(({ isActive }) => isActive);
      if (resisting) {
        resisting.unuseLayer();
        return undefined;
      }
    }

    hurt.extraVal = hurt.baseVal * bonus;
    const factor = hurt.isCrit ? hurt.critValRate : 1;
    hurt.val = isBlocked ? 0 : Math.ceil(factor * (hurt.baseVal + hurt.extraVal));
    attacker?.node.emit(ListenID.Fight_SpawnHurt, hurt, target);
    const sound = hurt.ownerSkill?.cutVo.soundhitId;
    if (sound) Manager.audio.playAudio(sound);
    return hurt;
  }

  onUpdate(dt: number): void {
    for (const [hit, left] of this.list) {
      if (left > dt) this.list.set(hit, left - dt);
      else this.list.delete(hit);
    }
  }
}

/** What the attacker's buffs add, as a share of the damage. */
function attackBonus(hurt: Data, attacker: OrganismBase, target: OrganismBase): number {
  const buffs = attacker.buffMgr!;
  const skill = hurt.ownerSkill;
  let bonus = target.curHpProgress <= NEARLY_DEAD ? buffs.getAttr(GameatrDefine.slayingDamage_30) : 0;
  const distant = skill && buffs.attrBuffMap.get(GameatrDefine.damdis);
  if (!distant) return bonus;
  const gap = attacker.position.distanceSqr(target.position);
  for (const buff of distant) {
    const skills = buff.isSpecificSkill;
    if (skills && !skills.includes(0) && !skills.includes(skill.skillMainID)) continue;
    if (gap >= skill.dis * skill.dis * buff.otherValue[0])
      bonus += buff.attrMap.getor(GameatrDefine.damdis, 0);
  }
  return bonus;
}

/** A hit that leaves the target little gives it the buff that ends it. */
function execute(hurt: Data, attacker: OrganismBase, target: OrganismBase, bonus: number): void {
  if (!hurt.ownerSkill) return;
  const hp = target.curHp;
  for (const buff of hurt.ownerSkill.skillBuffItem) {
    if (!buff.attrMap.get(GameatrDefine.beheaded)) continue;
    const [share, executing] =
      buff.specialMap.find(({ type }) => type === GameatrDefine.beheaded)?.data ?? [];
    if (executing === undefined || hp - hurt.baseVal * (1 + bonus) > hp * share) continue;
    if (buff.cutVo.weight >= host.random()) target.addBuff(executing)?.setCaster(attacker);
  }
}

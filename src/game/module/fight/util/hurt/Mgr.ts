import { platform } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { Data } from './Data';
import { Type } from './Type';

/** A target counts as nearly dead when at most this fraction of its hit points is left. */
const NEARLY_DEAD_HP_RATIO = 0.3;

/** Decides which hits on an entity count, and how much damage they deal. */
export class Mgr {
  /** Seconds until a hit can damage the entity again, keyed by hit ID. */
  readonly list = new Map<number, number>();

  constructor(readonly owner: OrganismBase) {}

  /**
   * Calculates the damage and stores it in `hurt.val`. The entity then subtracts it from its hit points. Returns
   * undefined if the hit has no effect.
   */
  checkHurt(hurt: Data): Data | undefined {
    if (this.owner.isInvincible) return undefined;
    if (hurt.hurCd !== 0) {
      if (this.list.has(hurt.hid)) return undefined;
      // Start the cooldown even if the target resists the hit.
      this.list.set(hurt.hid, hurt.hurCd);
    }
    return this.onHurt(hurt);
  }

  onHurt(hurt: Data): Data | undefined {
    const target = this.owner;
    const attacker = hurt.owner?.isActive ? hurt.owner : null;
    // The same object is used for all targets of a hit, so the result for the previous target has to be reset.
    if (!hurt.isSlash) hurt.type = Type.Default;
    hurt.isCrit = Game.weightFloat(hurt.critRate);
    if (hurt.isCrit && !hurt.isSlash) hurt.type = Type.Critical;

    let bonus = 0;
    if (attacker?.buffMgr) {
      bonus = getDamageBonus(hurt, attacker, target);
      addLethalBuffIfHpIsLow(hurt, attacker, target, bonus);
    }

    const targetBuffs = target.buffMgr;
    let isBlocked = false;
    if (targetBuffs) {
      isBlocked =
        targetBuffs.isHasAttr(GameatrDefine.shieldBlock) &&
        Game.weightFloat(targetBuffs.getAttr(GameatrDefine.shieldBlock));
      if (isBlocked && !hurt.isSlash) hurt.type = Type.Block;
      bonus += targetBuffs.getAttr(GameatrDefine.deepHurt);
      const resistBuff = targetBuffs.attrBuffMap
        .get(GameatrDefine.resistDam)
        ?.find(({ isActive }) => isActive);
      if (resistBuff) {
        resistBuff.unuseLayer();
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

/** Returns the damage that the attacker's buffs add, as a fraction of the base damage. */
function getDamageBonus(hurt: Data, attacker: OrganismBase, target: OrganismBase): number {
  const buffs = attacker.buffMgr!;
  const skill = hurt.ownerSkill;
  let bonus =
    target.curHpProgress <= NEARLY_DEAD_HP_RATIO ? buffs.getAttr(GameatrDefine.slayingDamage_30) : 0;
  const distanceBuffs = skill && buffs.attrBuffMap.get(GameatrDefine.damdis);
  if (!distanceBuffs) return bonus;
  const distanceSquared = attacker.position.distanceSquared(target.position);
  for (const buff of distanceBuffs) {
    const skills = buff.isSpecificSkill;
    if (skills && !skills.includes(0) && !skills.includes(skill.skillMainID)) continue;
    if (distanceSquared >= skill.dis * skill.dis * buff.otherValue[0])
      bonus += buff.attrMap.getor(GameatrDefine.damdis, 0);
  }
  return bonus;
}

/**
 * Gives the target a lethal buff if the hit leaves it with at most a certain fraction of its current hit points. Only
 * some skills can do this.
 */
function addLethalBuffIfHpIsLow(
  hurt: Data,
  attacker: OrganismBase,
  target: OrganismBase,
  bonus: number,
): void {
  if (!hurt.ownerSkill) return;
  const hp = target.curHp;
  for (const buff of hurt.ownerSkill.skillBuffItem) {
    if (!buff.attrMap.get(GameatrDefine.beheaded)) continue;
    const [hpRatio, lethalBuff] =
      buff.specialMap.find(({ type }) => type === GameatrDefine.beheaded)?.data ?? [];
    if (lethalBuff === undefined || hp - hurt.baseVal * (1 + bonus) > hp * hpRatio) continue;
    if (buff.cutVo.weight >= platform.random()) target.addBuff(lethalBuff)?.setCaster(attacker);
  }
}

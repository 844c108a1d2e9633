import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';
import { Buff_OnRoundState } from '#game/module/fight/buff/BuffList/attributes';
import { Buff_Excute } from '#game/module/fight/buff/BuffList/periodic';
import { GameUtil } from '#game/util/GameUtil';
import { RoundStatus } from '../definitions';
import type { M20Prop_Equip } from '../items/M20Prop_Equip';
import { getEquipmentInBackpack, getWorld } from './buffContext';

/** Raises the merge level of a random piece of equipment in the backpack. */
@component('Buff_EquipLvUp')
export class Buff_EquipLvUp extends Buff_Excute {
  override excute(): void {
    GameUtil.randomArr(getEquipmentInBackpack(this).filter(({ nextLv }) => nextLv))?.upgrade();
  }
}

/** Picks a random row of `EquipMergeLv`. `pairs` is a flat list: [ID, weight, ID, weight, …]. */
function pickRandomMergeRow(pairs: readonly number[]): Readonly<EquipMergeLvRow> | undefined {
  const rows = pairs.flatMap((id, i) => (i % 2 === 0 ? [[id, pairs[i + 1]]] : []));
  const [picked] = GameUtil.getRandomByWeightInList(rows);
  return picked && Cfg.EquipMergeLv.get(picked.id);
}

/**
 * Base class of equipment buffs that may change the backpack each time it opens. Their delay is in real time, because
 * game time is paused while the backpack is open.
 */
abstract class PackChangingBuff extends Buff_OnRoundState {
  protected abstract readonly delay: number;

  protected get buffedEquipment(): M20Prop_Equip | undefined {
    return getEquipmentInBackpack(this).find((equipment) => equipment === this.owner);
  }

  protected abstract changeBackpack(): void;

  override onFight_RoundState(): void {
    if (!this.canTrigger || !(this.tempData.isChangeDue || this.isWeight)) return;
    Time.delay(this.delay, () => this.owner.isActive && this.excute());
  }

  /**
   * Changes the backpack. If a wave has started, the change waits until the backpack opens again. Otherwise, a new gem
   * would be replaced by the next offers, and new equipment wouldn't fight in this wave.
   */
  override excute(): void {
    this.tempData.isChangeDue = getWorld(this).packView?.buttons.isWaveStarting;
    if (!this.tempData.isChangeDue) this.changeBackpack();
  }

  protected get canTrigger(): boolean {
    return getWorld(this).bronMonsterMgr?.cutStatus === RoundStatus.SELECTEQUIP && !!this.buffedEquipment;
  }
}

/** May add a gem to the spare row after a wave. */
@component('Buff_ToPackNewGem')
export class Buff_ToPackNewGem extends PackChangingBuff {
  protected override readonly delay = 0.8;

  protected override get canTrigger(): boolean {
    return super.canTrigger && getWorld(this).bronMonsterMgr?.lastStatus === RoundStatus.ONTICK;
  }

  protected override changeBackpack(): void {
    const { packView } = getWorld(this);
    const row = pickRandomMergeRow(this.otherValue);
    if (!packView || !row) return;
    const { x, y } = this.owner.node;
    void packView.newProp(row, { x, y }).then((gem) => {
      gem.setUnlock();
      packView.setInSpareBox(gem);
    });
  }
}

const EQUIPMENT_CHANGE_EFFECT_PATH = 'bones/ui/fx_compound_purple';
const WHEEL_VIEW_PATH = 'ui/ModeBackpackHero/M20_Fight_Turntable';

/**
 * Has a chance to replace the equipment that has this buff with a random item. The new item occupies only a single
 * cell, and inherits the old equipment's stats, skills and buffs.
 */
@component('Buff_MagicallyChangeEquip')
export class Buff_MagicallyChangeEquip extends PackChangingBuff {
  protected override readonly delay = 1;

  protected override changeBackpack(): void {
    // The player may be spinning the greedy gem's wheel for this equipment. Its prizes would be lost.
    if (!UIManager.isOpenOrLoading(WHEEL_VIEW_PATH)) void this.replaceEquipment();
  }

  private async replaceEquipment(): Promise<void> {
    const { buffedEquipment, mgr } = this;
    const { packView } = getWorld(this);
    const row = pickRandomMergeRow(this.otherValue);
    if (!packView || !row || !buffedEquipment) return;
    const { x, y } = buffedEquipment.node;
    const newEquipment = (await packView.newProp(row, { x, y })) as M20Prop_Equip;
    if (!buffedEquipment.isActive) return newEquipment.unuse();
    const [cell] = buffedEquipment.blockList;
    packView.playEffect(EQUIPMENT_CHANGE_EFFECT_PATH, { parent: newEquipment.node });
    // Remove this buff first. The new equipment inherits all other buffs, and would change again if it inherited this
    // one.
    mgr.clearBuff(this);
    newEquipment.cloneBy(buffedEquipment);
    newEquipment.setMin();
    buffedEquipment.unuse();
    if (cell) packView.setInPack(newEquipment, [cell]);
    else packView.setInSpareBox(newEquipment);
    packView.notifyItemsChanged();
  }
}

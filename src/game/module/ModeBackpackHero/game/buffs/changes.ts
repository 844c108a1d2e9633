import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { Time } from '#game/framework/time/Time';
import { Buff_OnRoundState } from '#game/module/fight/buff/BuffList/attributes';
import { Buff_Excute } from '#game/module/fight/buff/BuffList/periodic';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop_Equip } from '../items/M20Prop_Equip';
import { RoundStatus } from '../kinds';
import { equipmentOf, homeOf, worldOf } from './packBuff';

/** A piece in the pack rises a merge level, and its fighter with it. */
@component('Buff_EquipLvUp')
export class Buff_EquipLvUp extends Buff_Excute {
  override excute(): void {
    const piece = GameUtil.randomArr(equipmentOf(this).filter(({ nextLv }) => nextLv));
    if (!piece) return;
    piece.upgrade();
    homeOf(this)
      ?.petList.find(({ master }) => master === piece)
      ?.set(piece);
  }
}

/** What the row's pairs of merge row and weight bring this time. */
function drawRow(pairs: readonly number[]): Readonly<EquipMergeLvRow> | undefined {
  const rows = pairs.flatMap((id, i) => (i % 2 === 0 ? [[id, pairs[i + 1]]] : []));
  const [drawn] = GameUtil.getRandomByWeightInList(rows);
  return drawn && Cfg.EquipMergeLv.get(drawn.id);
}

/** Its piece may change the pack whenever that opens: in real time, as the fight stands still then. */
abstract class ChangesPack extends Buff_OnRoundState {
  protected abstract readonly delay: number;

  protected get piece(): M20Prop_Equip | undefined {
    return equipmentOf(this).find((piece) => piece === this.owner);
  }

  override onFight_RoundState(): void {
    if (!this.isDue || !this.isWeight) return;
    Time.delay(this.delay, () => this.owner.isActive && this.excute());
  }

  protected get isDue(): boolean {
    return worldOf(this).bronMonsterMgr?.cutStatus === RoundStatus.SELECTEQUIP && !!this.piece;
  }
}

/** After a wave it may bring a gem. */
@component('Buff_ToPackNewGem')
export class Buff_ToPackNewGem extends ChangesPack {
  protected override readonly delay = 0.8;

  protected override get isDue(): boolean {
    return super.isDue && worldOf(this).bronMonsterMgr?.lastStatus === RoundStatus.ONTICK;
  }

  override excute(): void {
    const { packView } = worldOf(this);
    const row = drawRow(this.otherValue);
    if (!packView || !row) return;
    const { x, y } = this.owner.node;
    void packView.newProp(row, { x, y }).then((gem) => {
      gem.setUnlock();
      packView.setInSpareBox(gem);
    });
  }
}

const BURST = 'bones/ui/fx_compound_purple';

/** Its piece may turn into another one of a single cell, which keeps all that it was. */
@component('Buff_MagicallyChangeEquip')
export class Buff_MagicallyChangeEquip extends ChangesPack {
  protected override readonly delay = 1;

  override excute(): void {
    void this.change();
  }

  private async change(): Promise<void> {
    const { piece, mgr } = this;
    const { packView } = worldOf(this);
    const row = drawRow(this.otherValue);
    if (!packView || !row || !piece) return;
    const { x, y } = piece.node;
    const made = (await packView.newProp(row, { x, y })) as M20Prop_Equip;
    if (!piece.isActive) return made.unuse();
    const [cell] = piece.blockList;
    void packView.showFigure(BURST, { parent: made.node }, {}, 1);
    // The new one shall stay what it is.
    mgr.clearBuff(this);
    made.cloneBy(piece);
    made.setMin();
    piece.unuse();
    if (cell) packView.setInPack(made, [cell]);
    else packView.setInSpareBox(made);
    packView.changed();
  }
}

import { component } from '#engine';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { BuffCard, CardRequest, PoolCounters } from '#game/module/fight/buff/cards';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { PackWorld } from '../game/PackWorld';

/** The tutorial's step at which the first card is chosen; its text stands below. */
const LESSON = 6;
const BELOW = 2;
/** So many common cards at once: the player is told how to get better ones. */
const ALL_COMMON = 3;

/** The home has risen a level: one card of three for the rest of the run. */
@component('M20_FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M20_FightBuffView extends FightBuffView {
  private get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  /** The run's own counts. */
  override get poolData(): PoolCounters {
    const { rVo, mainRole } = this.game;
    return {
      get resetNum() {
        return rVo.BuffADReset;
      },
      set resetNum(left: number) {
        rVo.BuffADReset = left;
      },
      get getAll() {
        return rVo.BuffADGetAll;
      },
      set getAll(left: number) {
        rVo.BuffADGetAll = left;
      },
      get freeResetNum() {
        return rVo.BuffADReset > 0 && mainRole?.buffMgr?.get(BuffId.FreeDraw) ? 1 : 0;
      },
      /** The talent is used up; the draw counts all the same. */
      set freeResetNum(_left: number) {
        mainRole?.buffMgr?.clearBuffByID(BuffId.FreeDraw);
        rVo.BuffADReset--;
      },
    };
  }

  override get defaultData(): PoolCounters {
    const { BuffADReset: resetNum, BuffADGetAll: getAll } = this.game.recordVo.defaultData;
    return { resetNum, getAll };
  }

  /** Cards that are drawn anew are better. */
  override getPool({ isReset }: CardRequest): BuffCard[] {
    return this.game.mode.fightBuffWidth(isReset);
  }

  override resetList(cards: BuffCard[]): void {
    // There is nothing left to choose.
    if (cards.length === 0) this.settle();
    super.resetList(cards);
    const { C } = GameSeting.RarityType;
    const common = cards.filter(({ id }) => ModeCfg.Buff.get(id)?.rarity === C);
    this.richTextArr[2]?.node.setActive(common.length === ALL_COMMON);
    if (cards.length > 0) this.scheduleOnce(() => this.pointAtBest(), 0.3 * cards.length + 0.1);
  }

  private get isTaught(): boolean {
    return this.game.packView?.lesson.step === LESSON;
  }

  private pointAtBest(): void {
    if (!this.isTaught) return;
    const [best] = [...this.itemList].sort((a, b) => b.rarity - a.rarity);
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: best.node, descpos: BELOW });
  }

  override selectItem(id: number): void {
    if (this.selectIDList.length > 0) return;
    this.settle();
    super.selectItem(id);
    if (this.isTaught) Notifier.send(ListenID.Common_Guide_Close);
  }

  override adGetAllSkill(): void {
    this.settle();
    super.adGetAllSkill();
  }

  /** The choice is made: the run doesn't owe it any more. */
  private settle(): void {
    const { rVo } = this.game;
    rVo.cardsDue = Math.max(0, rVo.cardsDue - 1);
  }
}

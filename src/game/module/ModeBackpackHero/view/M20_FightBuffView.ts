import { component } from '#engine';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { BuffCard, CardChoiceRequest, CardPoolSettings } from '#game/module/fight/buff/cards';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { BackpackWorld } from '../game/BackpackWorld';

/** Tutorial step where the player chooses the first card. */
const CARD_TUTORIAL_STEP = 6;
/** Value of `descpos` that places the tutorial text below the highlighted card. */
const TEXT_PLACEMENT_BELOW_TARGET = 2;
/** If this many cards are common ones, a hint explains how to get better cards. */
const COMMON_CARD_COUNT_FOR_HINT = 3;

/**
 * Appears when the hero levels up. The player chooses one of several cards. Its effect lasts until the end of the run.
 */
@component('M20_FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M20_FightBuffView extends FightBuffView {
  private get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  /** How many more times the player can reroll the cards or take all of them. These counters are saved with the run. */
  override get poolData(): CardPoolSettings {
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
        return rVo.BuffADReset > 0 && mainRole?.buffMgr?.get(BuffId.FreeReroll) ? 1 : 0;
      },
      /** Uses up the talent that allows a free reroll. The reroll still counts towards the limit. */
      set freeResetNum(_left: number) {
        mainRole?.buffMgr?.clearBuffByID(BuffId.FreeReroll);
        rVo.BuffADReset--;
      },
    };
  }

  override get defaultData(): CardPoolSettings {
    const { BuffADReset: resetNum, BuffADGetAll: getAll } = this.game.recordVo.defaultData;
    return { resetNum, getAll };
  }

  /** Returns random cards. Rerolled cards are better. */
  override getPool({ isReset }: CardChoiceRequest): BuffCard[] {
    return this.game.mode.fightBuffWidth(isReset);
  }

  override resetList(cards: BuffCard[]): void {
    // If no cards are left, the choice counts as made.
    if (cards.length === 0) this.removePendingCardChoice();
    super.resetList(cards);
    const { C } = GameSeting.RarityType;
    const common = cards.filter(({ id }) => ModeCfg.Buff.get(id)?.rarity === C);
    this.richTextArr[2]?.node.setActive(common.length === COMMON_CARD_COUNT_FOR_HINT);
    if (cards.length > 0) this.scheduleOnce(() => this.pointAtBestCard(), 0.3 * cards.length + 0.1);
  }

  private get isCardTutorialStep(): boolean {
    return this.game.packView?.tutorial.step === CARD_TUTORIAL_STEP;
  }

  private pointAtBestCard(): void {
    if (!this.isCardTutorialStep) return;
    const [best] = [...this.itemList].sort((a, b) => b.rarity - a.rarity);
    Notifier.send(ListenID.Common_Guide_Forcus, {
      targetNode: best.node,
      descpos: TEXT_PLACEMENT_BELOW_TARGET,
    });
  }

  override selectItem(id: number): void {
    if (this.selectIDList.length > 0) return;
    this.removePendingCardChoice();
    super.selectItem(id);
    if (this.isCardTutorialStep) Notifier.send(ListenID.Common_Guide_Close);
  }

  override adGetAllSkill(): void {
    this.removePendingCardChoice();
    super.adGetAllSkill();
  }

  /**
   * Called when the player has chosen a card. Reduces the number of pending choices, so that this choice isn't offered
   * again.
   */
  private removePendingCardChoice(): void {
    const { rVo } = this.game;
    rVo.cardsDue = Math.max(0, rVo.cardsDue - 1);
  }
}

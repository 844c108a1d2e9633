import { component, field, Label, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { arrangeCards } from '#game/module/fight/buff/view/arrangeCards';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChapterWorld } from '../game/ChapterWorld';
import { startingCardChoiceByLevelId } from '../game/startChoices';

/** Lets the player choose a hero or a weapon at the start of a level. */
@component('M33_RoleSelect')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_RoleSelect extends Pop {
  /** Parent of the cards. Its first child is the template. */
  @field(Node) skillRoot!: Node;
  readonly selectLimt = 1;

  get game(): ChapterWorld | null {
    return Game.mgr as ChapterWorld | null;
  }

  override setInfo(): void {
    this.resetList();
  }

  /**
   * Displays the cards. If there is no fight or nothing to choose, closes the view, because nothing else would close
   * it.
   */
  resetList(): void {
    const startChoice = startingCardChoiceByLevelId[this.game?.miniGameCfg.lvid ?? 0];
    this.skillRoot.hideAllChildren();
    if (!startChoice) {
      this.close();
      return;
    }
    this.labelArr[0].string = startChoice.title;
    const cards = startChoice.cards.map(([buff, chapter], i) => this.showCard(i, buff, chapter));
    arrangeCards(this.skillRoot, cards);
  }

  private showCard(index: number, buff: number, chapter: number): Node {
    const node = this.skillRoot.findOrAddChild(index);
    node.setAttribute({ scale: 0, active: true });
    const card = node.getComponent(BuffCardItem)!;
    card.setInfo(ModeCfg.Buff.get(buff)!, 0, index);
    card.eventScenc = `M${Game.getCutMode()}_RoleSelect`;
    const isLocked = Manager.leveMgr.vo.curPassLv < chapter;
    card.cardBtn.setActive(!isLocked);
    // The lock covers the card and receives its taps.
    const lock = node.getChildByName('lock')!.setActive(isLocked);
    lock.getComByPath(Label, 'Label')!.string = formatStr('通关主线第%d关后可以继续', chapter);
    card.setClick(() => this.takeCard(buff));
    return node;
  }

  private takeCard(buff: number): void {
    this.game?.mainRole?.addBuff(buff);
    this.close();
  }
}

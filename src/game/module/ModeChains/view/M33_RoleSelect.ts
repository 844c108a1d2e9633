import { component, field, Label, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { placeCards } from '#game/module/fight/buff/view/placeCards';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChainsWorld } from '../game/ChainsWorld';
import { startPicks } from '../game/startPicks';

/** The hero or weapon that the player begins a level with. */
@component('M33_RoleSelect')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_RoleSelect extends Pop {
  /** Holds the cards; its first child is the template. */
  @field(Node) skillRoot!: Node;
  readonly selectLimt = 1;

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  override setInfo(): void {
    this.resetList();
  }

  /** Without a fight, or in one that lets nobody choose, it goes at once: nothing else would close it. */
  resetList(): void {
    const pick = startPicks[this.game?.miniGameCfg.lvid ?? 0];
    this.skillRoot.hideAllChildren();
    if (!pick) {
      this.close();
      return;
    }
    this.labelArr[0].string = pick.title;
    const cards = pick.cards.map(([buff, chapter], i) => this.showCard(i, buff, chapter));
    placeCards(this.skillRoot, cards);
  }

  private showCard(index: number, buff: number, chapter: number): Node {
    const node = this.skillRoot.findOrAddChild(index);
    node.setAttribute({ scale: 0, active: true });
    const card = node.getComponent(BuffCardItem)!;
    card.setInfo(ModeCfg.Buff.get(buff)!, 0, index);
    card.eventScenc = `M${Game.getCutMode()}_RoleSelect`;
    const isLocked = Manager.leveMgr.vo.curPassLv < chapter;
    card.cardBtn.setActive(!isLocked);
    // It covers the card, and takes its taps.
    const lock = node.getChildByName('lock')!.setActive(isLocked);
    lock.getComByPath(Label, 'Label')!.string = formatStr('通关主线第%d关后可以继续', chapter);
    card.setClick(() => this.take(buff));
    return node;
  }

  private take(buff: number): void {
    this.game?.mainRole?.addBuff(buff);
    this.close();
  }
}

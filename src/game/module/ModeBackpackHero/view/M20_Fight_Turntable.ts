import { component, field, Label, Node, RichText, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { NotifyID } from '#game/NotifyID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from '../game/BackpackWorld';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Fight_Turntable': M20_Fight_Turntable;
  }
}

const WHEEL_SECTOR_DEGREES = 60;
const EXTRA_WHEEL_SPIN_DEGREES = 4 * 360;
/** Additional weight of the best buffs when a tester has set `isGreedyHit`. */
const DRAW_WEIGHT_BONUS_FOR_TESTERS = 9999999999;
/** Maximum number of seconds for which touches are blocked while the wheel turns. */
const MAX_TOUCH_BLOCK_SECONDS = 10;
const MAX_WON_BUFFS = 4;
/** Position of the wheel's effects, relative to their parent node. */
const WHEEL_EFFECT_POSITION = { x: 0, y: -176.336 };

/**
 * The wheel of the greedy gem, which gives a piece of equipment up to four different buffs. The player gets one or two
 * spins at a time, and wins a buff with each of them.
 */
@component('M20_Fight_Turntable')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_Turntable extends Pop<M20Prop_Equip> {
  /** Parent node of the effects that are played when the wheel appears or is reset. */
  @field(Node) tBox!: Node;
  /** IDs of the buffs on the wheel. */
  buffList: number[] = [];
  /** Weights of the buffs in free spins. */
  noramPoolW: number[] = [];
  /** Weights of the buffs in spins that require a rewarded ad. */
  adPoolW: number[] = [];
  /** IDs of the buffs that the player has won. */
  getList: number[] = [];
  /** Number of remaining spins. */
  drawNum = 0;
  /** IDs of the buffs at which the remaining spins will stop. The equipment already has these buffs. */
  private upcomingBuffIds: number[] = [];

  private get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  /** The piece of equipment that gets the buffs. */
  private get prop(): M20Prop_Equip {
    return this.param;
  }

  override setInfo(): void {
    const { greedGemPool, adGreedGemPool } = this.game.mode.cardPool!;
    const [ids, weights] = greedGemPool!;
    this.getList = [];
    this.upcomingBuffIds = [];
    this.buffList = this.prop.wheelBuffIds;
    this.noramPoolW = this.buffList.map((id) => weights[ids.indexOf(id)] ?? 0);
    this.adPoolW = this.buffList.map((id) => adGreedGemPool![1][ids.indexOf(id)] ?? 0);
    this.playEffect('bones/ui/fx_turntable_in', this.tBox);
    this.setRemainingSpins(this.pickSpinCount(0));
    const { sectors, pointer, light, wonBuffs, freeButton, adButton } = this.wheelParts;
    for (const node of [pointer, light]) node.opacity = 0;
    wonBuffs.hideAllChildren();
    freeButton.setActive(true);
    adButton.setActive(false);
    this.labelArr[1].node.setActive(false);
    this.buffList.forEach((id, i) => {
      this.showBuffInSector(sectors.findOrAddChild(i), i, id);
    });
  }

  private get wheelParts(): Record<
    'sectors' | 'pointer' | 'light' | 'wonBuffs' | 'freeButton' | 'adButton',
    Node
  > {
    const [sectors, pointer, light, wonBuffs, buttons] = this.nodeArr;
    const [freeButton, adButton] = buttons.children;
    return { sectors, pointer, light, wonBuffs, freeButton, adButton };
  }

  /**
   * Returns a random number of spins. `spinType` is 0 for the free spins at the beginning, and 1 for the spins after a
   * rewarded ad.
   */
  private pickSpinCount(spinType: 0 | 1): number {
    const [one, oneWeight, two, twoWeight] = Manager.vo.switchVo.greedGem[spinType];
    return GameUtil.weightGetValue([
      { id: one, w: oneWeight },
      { id: two, w: twoWeight },
    ])!.id;
  }

  private setRemainingSpins(count: number): void {
    this.drawNum = count;
    this.labelArr[0].string = String(count);
  }

  private showBuffInSector(sector: Node, i: number, id: number): void {
    const { name, icon = '', rarity } = Cfg.Buff.get(id)!;
    const { tagImg, blockImg } = GameSeting.getRarity(rarity);
    sector.getComByChild(Label, 'name')!.string = name;
    sector.getChildByName('lock')!.opacity = 0;
    loadImageIntoSprite(sector.getComByChild(Sprite, 'icon')!, icon);
    loadImageIntoSprite(sector.getComByChild(Sprite, 'tag')!, tagImg);
    loadImageIntoSprite(sector.getComByChild(Sprite, 'frame')!, blockImg);
    loadImageIntoSprite(sector.getComponent(Sprite)!, `img/ModeBackpackHero/turntable/img_zp_sy${rarity}`);
    sector.setAttribute({ active: true, angle: WHEEL_SECTOR_DEGREES * i, opacity: 0 });
    tween(sector)
      .stopLast()
      .delay(0.1 * i)
      .to(0.1, { opacity: 255 })
      .start();
  }

  // ── Spinning the wheel

  /**
   * Spins the wheel. Called by both buttons. The button for a rewarded ad sets `isAdSpin` after the ad has been
   * watched.
   */
  toDraw(_event: unknown, isAdSpin = ''): void {
    if (isAdSpin && this.drawNum === 0) {
      this.setRemainingSpins(this.getList.length === MAX_WON_BUFFS - 1 ? 1 : this.pickSpinCount(1));
      this.playEffect('bones/ui/fx_turntable_reset', this.tBox, WHEEL_EFFECT_POSITION);
    }
    if (this.drawNum === 0) {
      void AlertManager.showNormalTips('没有次数了');
      return;
    }
    Notifier.send(NotifyID.Game_BanClick, MAX_TOUCH_BLOCK_SECONDS);
    const { freeButton, adButton } = this.wheelParts;
    for (const button of [freeButton, adButton]) button.setActive(false);
    this.labelArr[1].node.setActive(false);
    this.scheduleOnce(() => this.setRemainingSpins(this.drawNum - 1), 1);
    if (this.upcomingBuffIds.length === 0) this.pickBuffs(!!isAdSpin);
    const wonBuff = this.upcomingBuffIds.shift()!;
    this.spinToSector(this.buffList.indexOf(wonBuff), () => this.win(wonBuff, isAdSpin));
  }

  /**
   * Picks the buffs for all remaining spins, and adds them to the equipment. The run is saved before the wheel turns, so
   * that the player neither loses the spins nor can repeat them by closing the page.
   */
  private pickBuffs(isAdSpin: boolean): void {
    for (let i = 0; i < this.drawNum; i++) {
      const id = this.pickBuffId(isAdSpin);
      this.upcomingBuffIds.push(id);
      this.prop.addBuff(id);
    }
    this.game.packView?.notifyItemsChanged();
  }

  private pickBuffId(isAdSpin: boolean): number {
    const weights = isAdSpin ? this.adPoolW : this.noramPoolW;
    const { S } = GameSeting.RarityType;
    const isGreedy = this.game.passParam.isGreedyHit;
    const remainingBuffs = this.buffList
      .map((id, i) => ({
        id,
        w: weights[i] + (isGreedy && Cfg.Buff.get(id)?.rarity === S ? DRAW_WEIGHT_BONUS_FOR_TESTERS : 0),
      }))
      .filter(({ id }) => !this.getList.includes(id) && !this.upcomingBuffIds.includes(id));
    return (GameUtil.weightGetValue(remainingBuffs) ?? remainingBuffs[0]).id;
  }

  private spinToSector(index: number, done: () => void): void {
    const { pointer, light } = this.wheelParts;
    const angle = WHEEL_SECTOR_DEGREES * index + GameUtil.random(-20, 20);
    const updateLight = (): void => {
      light.angle = WHEEL_SECTOR_DEGREES * Math.round(pointer.angle / WHEEL_SECTOR_DEGREES);
    };
    tween(light).stopLast().to(0.1, { opacity: 255 }).start();
    this.schedule(updateLight, 0.05);
    tween(pointer)
      .stopLast()
      .to(0.1, { opacity: 255 })
      .to(3, { angle: angle + EXTRA_WHEEL_SPIN_DEGREES }, { easing: 'sineOut' })
      .to(0.1, { scale: 1.1 })
      .to(0.1, { scale: 1 })
      .set({ angle })
      .call(() => {
        this.unschedule(updateLight);
        updateLight();
        const blink = tween(light).to(0.1, { opacity: 0 }).to(0.1, { opacity: 255 });
        tween(light).stopLast().repeat(3, blink).call(done).start();
      })
      .start();
  }

  // ── Displaying the buffs

  /** Called when the wheel has stopped. */
  private win(id: number, isAdSpin: string): void {
    this.getList.push(id);
    const { sectors } = this.wheelParts;
    const sector = sectors.children[this.buffList.indexOf(id)];
    tween(sector.getChildByName('lock')!).stopLast().delay(0.6).to(0.3, { opacity: 150 }).start();
    this.playEffect('bones/ui/fx_turntable_select', sector, WHEEL_EFFECT_POSITION);
    this.scheduleOnce(() => {
      this.showWonBuff(id);
      Notifier.send(NotifyID.Game_BanClick, true);
      if (this.drawNum > 0) this.toDraw(null, isAdSpin);
    }, 0.4);
  }

  private showWonBuff(id: number): void {
    const { wonBuffs, adButton } = this.wheelParts;
    this.showBuffCard(wonBuffs.findOrAddChild(this.getList.length - 1).setActive(true), id);
    adButton.setActive(this.drawNum === 0 && this.getList.length < MAX_WON_BUFFS);
    this.labelArr[1].node.setActive(this.drawNum === 0);
  }

  private showBuffCard(card: Node, id: number): void {
    const { name, desc = '', icon = '', rarity } = Cfg.Buff.get(id)!;
    const { name: title = '', tagImg, blockImg, buffImg } = GameSeting.getRarity(rarity);
    card.getComByChild(Label, 'title')!.string = title;
    card.getComByChild(Label, 'name')!.string = name;
    card.getComByChild(RichText, 'desc')!.text = desc;
    loadImageIntoSprite(card.getComponent(Sprite)!, buffImg ?? '');
    loadImageIntoSprite(card.getComByChild(Sprite, 'tag')!, tagImg);
    loadImageIntoSprite(card.getComByPath(Sprite, 'reward/icon')!, icon);
    loadImageIntoSprite(card.getComByPath(Sprite, 'reward/bg')!, blockImg);
    card.setAttribute({ y: -100, opacity: 0 });
    this.playEffect('bones/ui/fx_turntable_card', card);
    tween(card).stopLast().to(0.3, { y: 0, opacity: 255 }).start();
  }

  private playEffect(path: string, parent: Node, position: { x: number; y: number } = { x: 0, y: 0 }): void {
    void Manager.loader.loadSpineNode(
      path,
      {
        nodeAttr: { parent, ...position },
        spAttr: { type: GameSeting.TweenType.Not, defaultAnimation: 'animation', loop: false },
        delayRemove: 1,
      },
      this.node,
    );
  }

  /** Closes the view, but only if the wheel has stopped and the player has won something. */
  override onClickFrame(): void {
    if (this.getList.length > 0 && this.labelArr[1].node.active) this.close();
  }
}

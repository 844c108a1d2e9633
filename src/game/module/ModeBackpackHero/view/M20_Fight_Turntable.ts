import { component, field, Label, Node, RichText, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { NotifyID } from '#game/NotifyID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import type { PackWorld } from '../game/PackWorld';
import { paint } from '../paint';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Fight_Turntable': M20_Fight_Turntable;
  }
}

const SECTOR = 60;
const TURNS = 4 * 360;
/** A tester's wheel. */
const CERTAIN = 9999999999;
/** Without touches until the wheel stands. */
const SPIN_BLOCK = 10;
const MOST = 4;
/** Where the wheel's effects play. */
const LOW = { x: 0, y: -176.336 };

/** The greedy gem's wheel: buffs for one piece of equipment, one or two at a time, never the same twice. */
@component('M20_Fight_Turntable')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_Turntable extends Pop<M20Prop_Equip> {
  /** Holds the effect of its entrance. */
  @field(Node) tBox!: Node;
  /** The buffs on the wheel, and how likely each is in free draws and in those for a video. */
  buffList: number[] = [];
  noramPoolW: number[] = [];
  adPoolW: number[] = [];
  /** What was won. */
  getList: number[] = [];
  drawNum = 0;

  private get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  /** Gets what is won. */
  private get prop(): M20Prop_Equip {
    return this.param;
  }

  override setInfo(): void {
    const { greedEquipBuff = [], greedGemPool, adGreedGemPool } = this.game.mode.cardPool!;
    const [ids, weights] = greedGemPool!;
    this.getList = [];
    this.buffList = greedEquipBuff.find(([row]) => row === this.prop.mergeCfg.id)?.slice(1) ?? [];
    this.noramPoolW = this.buffList.map((id) => weights[ids.indexOf(id)] ?? 0);
    this.adPoolW = this.buffList.map((id) => adGreedGemPool![1][ids.indexOf(id)] ?? 0);
    this.play('bones/ui/fx_turntable_in', this.tBox);
    this.setDraws(this.countOf(0));
    const [sectors, pointer, light, won, [free, video]] = this.parts;
    for (const node of [pointer, light]) node.opacity = 0;
    won.hideAllChildren();
    free.setActive(true);
    video.setActive(false);
    this.labelArr[1].node.setActive(false);
    this.buffList.forEach((id, i) => {
      this.showSector(sectors.findOrAddChild(i), i, id);
    });
  }

  private get parts(): [sectors: Node, pointer: Node, light: Node, won: Node, buttons: Node[]] {
    const [sectors, pointer, light, won, buttons] = this.nodeArr;
    return [sectors, pointer, light, won, buttons.children];
  }

  /** How often the first draw, or a later one, turns the wheel. */
  private countOf(draw: 0 | 1): number {
    const [one, oneWeight, two, twoWeight] = Manager.vo.switchVo.greedGem[draw];
    return GameUtil.weightGetValue([
      { id: one, w: oneWeight },
      { id: two, w: twoWeight },
    ])!.id;
  }

  private setDraws(count: number): void {
    this.drawNum = count;
    this.labelArr[0].string = String(count);
  }

  private showSector(sector: Node, i: number, id: number): void {
    const { name, icon = '', rarity } = Cfg.Buff.get(id)!;
    const { tagImg, blockImg } = GameSeting.getRarity(rarity);
    sector.getComByChild(Label, 'name')!.string = name;
    sector.getChildByName('lock')!.opacity = 0;
    paint(sector.getComByChild(Sprite, 'icon')!, icon);
    paint(sector.getComByChild(Sprite, 'tag')!, tagImg);
    paint(sector.getComByChild(Sprite, 'frame')!, blockImg);
    paint(sector.getComponent(Sprite)!, `img/ModeBackpackHero/turntable/img_zp_sy${rarity}`);
    sector.setAttribute({ active: true, angle: SECTOR * i, opacity: 0 });
    tween(sector)
      .stopLast()
      .delay(0.1 * i)
      .to(0.1, { opacity: 255 })
      .start();
  }

  // ── Drawing

  /** Click handler of both buttons; that for a video runs when it was watched, and carries data. */
  toDraw(_event: unknown, isVideo = ''): void {
    if (isVideo && this.drawNum === 0) {
      this.setDraws(this.getList.length === MOST - 1 ? 1 : this.countOf(1));
      this.play('bones/ui/fx_turntable_reset', this.tBox, LOW);
    }
    if (this.drawNum === 0) {
      void AlertManager.showNormalTips('没有次数了');
      return;
    }
    Notifier.send(NotifyID.Game_BanClick, SPIN_BLOCK);
    const [, , , , buttons] = this.parts;
    for (const button of buttons) button.setActive(false);
    this.labelArr[1].node.setActive(false);
    this.scheduleOnce(() => this.setDraws(this.drawNum - 1), 1);
    const won = this.pick(!!isVideo);
    this.spinTo(this.buffList.indexOf(won), () => this.win(won, isVideo));
  }

  private pick(isVideo: boolean): number {
    const weights = isVideo ? this.adPoolW : this.noramPoolW;
    const { S } = GameSeting.RarityType;
    const isGreedy = this.game.passParam.isGreedyHit;
    const open = this.buffList
      .map((id, i) => ({ id, w: weights[i] + (isGreedy && Cfg.Buff.get(id)?.rarity === S ? CERTAIN : 0) }))
      .filter(({ id }) => !this.getList.includes(id));
    return (GameUtil.weightGetValue(open) ?? open[0]).id;
  }

  private spinTo(index: number, done: () => void): void {
    const [, pointer, light] = this.parts;
    const angle = SECTOR * index + GameUtil.random(-20, 20);
    const follow = (): void => {
      light.angle = SECTOR * Math.round(pointer.angle / SECTOR);
    };
    tween(light).stopLast().to(0.1, { opacity: 255 }).start();
    this.schedule(follow, 0.05);
    tween(pointer)
      .stopLast()
      .to(0.1, { opacity: 255 })
      .to(3, { angle: angle + TURNS }, { easing: 'sineOut' })
      .to(0.1, { scale: 1.1 })
      .to(0.1, { scale: 1 })
      .set({ angle })
      .call(() => {
        this.unschedule(follow);
        follow();
        const blink = tween(light).to(0.1, { opacity: 0 }).to(0.1, { opacity: 255 });
        tween(light).stopLast().repeat(3, blink).call(done).start();
      })
      .start();
  }

  // ── Winning

  /** The piece has it at once, and the run keeps it: who closes the game now loses nothing. */
  private win(id: number, isVideo: string): void {
    this.getList.push(id);
    this.prop.addBuff(id);
    this.game.packView?.changed();
    const [sectors] = this.parts;
    const sector = sectors.children[this.buffList.indexOf(id)];
    tween(sector.getChildByName('lock')!).stopLast().delay(0.6).to(0.3, { opacity: 150 }).start();
    this.play('bones/ui/fx_turntable_select', sector, LOW);
    this.scheduleOnce(() => {
      this.showWon(id);
      Notifier.send(NotifyID.Game_BanClick, true);
      if (this.drawNum > 0) this.toDraw(null, isVideo);
    }, 0.4);
  }

  private showWon(id: number): void {
    const [, , , won, [, video]] = this.parts;
    this.showCard(won.findOrAddChild(this.getList.length - 1).setActive(true), id);
    video.setActive(this.drawNum === 0 && this.getList.length < MOST);
    this.labelArr[1].node.setActive(this.drawNum === 0);
  }

  private showCard(card: Node, id: number): void {
    const { name, desc = '', icon = '', rarity } = Cfg.Buff.get(id)!;
    const { name: title = '', tagImg, blockImg, buffImg } = GameSeting.getRarity(rarity);
    card.getComByChild(Label, 'title')!.string = title;
    card.getComByChild(Label, 'name')!.string = name;
    card.getComByChild(RichText, 'desc')!.text = desc;
    paint(card.getComponent(Sprite)!, buffImg ?? '');
    paint(card.getComByChild(Sprite, 'tag')!, tagImg);
    paint(card.getComByPath(Sprite, 'reward/icon')!, icon);
    paint(card.getComByPath(Sprite, 'reward/bg')!, blockImg);
    card.setAttribute({ y: -100, opacity: 0 });
    this.play('bones/ui/fx_turntable_card', card);
    tween(card).stopLast().to(0.3, { y: 0, opacity: 255 }).start();
  }

  private play(path: string, parent: Node, place: { x: number; y: number } = { x: 0, y: 0 }): void {
    void Manager.loader.loadSpineNode(
      path,
      {
        nodeAttr: { parent, ...place },
        spAttr: { type: GameSeting.TweenType.Not, defaultAnimation: 'animation', loop: false },
        delayRemove: 1,
      },
      this.node,
    );
  }

  /** Once something was won, and the wheel stands. */
  override onClickFrame(): void {
    if (this.getList.length > 0 && this.labelArr[1].node.active) this.close();
  }
}

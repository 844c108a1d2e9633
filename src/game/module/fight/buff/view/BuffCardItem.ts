import { Component, component, field, Label, Node, RichText, Sprite, tween } from '#engine';
import { CallID } from '#game/CallID';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** The ground of the cards that cost a video. */
const VIDEO_CARD = 'img/ModeBackpackHero/img_buff_xcd';

const TEXT = { largest: 28, smallest: 16, amount: '#2c8f22' };
const AMOUNT = /[+-]\d+(\.\d+)?%?/g;

/** One buff card: it rolls in, and a tap takes it, after a video when that is its price. */
@component('BuffCardItem')
export class BuffCardItem extends Component {
  @field(Label) skillname!: Label;
  @field(RichText) desc!: RichText;
  @field(Sprite) tag!: Sprite;
  @field(Sprite) icon!: Sprite;
  @field(Node) cardBtn!: Node;
  /** The card's place in the hand, for developers. */
  @field(Label) numLabel!: Label;
  /** Seen on video cards only. */
  @field([Node]) videoList: Node[] = [];

  /** Begins the scene's name in reports. */
  eventScenc = '';
  isCanClick = false;
  isSelect = false;
  config!: Readonly<BuffRow>;
  isADunlock: 0 | 1 = 0;
  private clickCall: ((row: Readonly<BuffRow>) => void) | null = null;

  get rarity(): number {
    return this.config.rarity;
  }

  setInfo(row: Readonly<BuffRow>, isAd: 0 | 1, index = 0): void {
    this.config = row;
    this.isADunlock = isAd;
    this.isCanClick = false;
    this.isSelect = false;
    this.showLook();
    this.cardBtn.getComponentInChildren(Label)!.string = isAd ? '体验' : '免费获得';
    this.skillname.string = row.name;
    this.showText(row.desc ?? '');
    this.numLabel.string = `${index + 1}`;
    this.numLabel.node.setActive(quorinSdk.isWebDev);
    for (const node of this.videoList) node.setActive(isAd === 1);
    this.SkillRoll(index);
  }

  /** From now on a tap takes the card. */
  setClick(callback: (row: Readonly<BuffRow>) => void): void {
    if (this.isValid) this.clickCall = callback;
  }

  /** Click handler of the card. */
  onClick(): void {
    if (!this.isCanClick || this.isSelect) return;
    if (!this.isADunlock) {
      this.take();
      return;
    }
    this.sendEvent('click');
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      this.sendEvent('success');
      if (this.isValid && this.isCanClick && !this.isSelect) this.take();
      else Manager.AD?.makeUp();
    });
  }

  /** Comes in after those before it. */
  SkillRoll(index: number): void {
    tween(this.node)
      .stopLast()
      .delay(0.2 * index)
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .call(() => this.showInfo())
      .start();
  }

  showInfo(): void {
    for (const node of this.videoList) node.setActive(this.isADunlock === 1);
    this.isCanClick = true;
  }

  sendEvent(Type: string): void {
    Notifier.send(ListenID.Event_SendEvent, 'reward_btn', {
      Type,
      Scene: `${this.eventScenc}_BuffCard`,
      ADType: Notifier.call(CallID.Ad_VideoType),
      ...Notifier.call(CallID.Fight_GetCutGameData),
    });
  }

  private take(): void {
    this.isSelect = true;
    this.clickCall?.(this.config);
    // Its button slides behind it.
    this.cardBtn.zIndex = -1;
    tween(this.node).by(0.1, { y: 30 }).start();
    tween(this.cardBtn).to(0.3, { opacity: 0, y: 0 }).start();
  }

  /** As large as the paper allows, and the amounts larger still: they are read first. */
  private showText(text: string): void {
    const { desc } = this;
    desc.text = text;
    const translated = desc.string;
    for (let size = TEXT.largest; size >= TEXT.smallest; size -= 2) {
      desc.fontSize = size;
      desc.string = translated.replace(AMOUNT, `<color=${TEXT.amount}><size=${1.5 * size}>$&</size></color>`);
      desc.measure();
      if (desc.node.height <= desc.node.parent!.height) return;
    }
  }

  private showLook(): void {
    const { icon = '', skillId, rarity, attr } = this.config;
    const look = GameSeting.getRarity(rarity);
    const bg = this.node.getChildByName('bg')!;
    const frame = this.node.getChildByName('frame')!;
    bg.destroyAllChildren();
    this.show(this.isADunlock ? VIDEO_CARD : look.buffImg, bg.getComponent(Sprite)!);
    this.show(look.blockImg, frame.getComponent(Sprite)!);
    this.show(look.tagImg, this.tag);
    this.show(icon, this.icon);
    this.skillname.node.color = look.color;
    this.mark('isExclusive', isExclusive(skillId?.[0]));
    this.mark('isNew', attr.includes(GameatrDefine.addSkill));
    this.mark('glints', !!look.light);
    this.mark('aura', rarity > GameSeting.RarityType.C);
    this.node.getChildByName('aura')?.setAttribute({ color: look.light ?? look.color });
  }

  private mark(name: string, on: boolean): void {
    this.node.getChildByName(name)?.setActive(on);
  }

  private show(path: string, sprite: Sprite): void {
    Manager.loader.loadSpriteToSprit(path, sprite, this.node);
  }
}

/** Belongs to a weapon that only one hero carries: such weapons have a figure of their own. */
const isExclusive = (skill: number | undefined): boolean =>
  skill !== undefined &&
  Cfg.EquipMergeLv.findBy((row) => !!row.spine && !!row.skill?.includes(skill)) !== undefined;

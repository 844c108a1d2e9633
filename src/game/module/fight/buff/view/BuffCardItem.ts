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

const AD_CARD_BACKGROUND_PATH = 'img/ModeBackpackHero/img_buff_xcd';

const DESCRIPTION_STYLE = { maxFontSize: 28, minFontSize: 16, amountColor: '#2c8f22' };
const AMOUNT_PATTERN = /[+-]\d+(\.\d+)?%?/g;

/** A card that offers a buff. The player takes it by tapping it. Some cards require a rewarded ad first. */
@component('BuffCardItem')
export class BuffCardItem extends Component {
  @field(Label) skillname!: Label;
  @field(RichText) desc!: RichText;
  @field(Sprite) tag!: Sprite;
  @field(Sprite) icon!: Sprite;
  @field(Node) cardBtn!: Node;
  /** Shows the card's number. Only visible during development. */
  @field(Label) numLabel!: Label;
  /** Nodes that are only visible on cards that cost a rewarded ad. */
  @field([Node]) videoList: Node[] = [];

  /** Prefix of the scene name in analytics events. */
  eventScenc = '';
  isCanClick = false;
  isSelect = false;
  config!: Readonly<BuffRow>;
  isADunlock: 0 | 1 = 0;
  private onCardPicked: ((row: Readonly<BuffRow>) => void) | null = null;

  get rarity(): number {
    return this.config.rarity;
  }

  setInfo(row: Readonly<BuffRow>, isAd: 0 | 1, index = 0): void {
    this.config = row;
    this.isADunlock = isAd;
    this.isCanClick = false;
    this.isSelect = false;
    this.updateCardAppearance();
    this.cardBtn.getComponentInChildren(Label)!.string = isAd ? '体验' : '免费获得';
    this.skillname.string = row.name;
    this.showDescription(row.desc ?? '');
    this.numLabel.string = `${index + 1}`;
    this.numLabel.node.setActive(quorinSdk.isWebDev);
    for (const node of this.videoList) node.setActive(isAd === 1);
    this.SkillRoll(index);
  }

  /** Sets the function to call when the player takes the card. */
  setClick(callback: (row: Readonly<BuffRow>) => void): void {
    if (this.isValid) this.onCardPicked = callback;
  }

  /** Click handler for the card. */
  onClick(): void {
    // Treasure cards have no callback until all of them have appeared.
    if (!this.isCanClick || this.isSelect || !this.onCardPicked) return;
    if (!this.isADunlock) {
      this.pickCard();
      return;
    }
    this.sendEvent('click');
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      this.sendEvent('success');
      if (this.isValid && this.isCanClick && !this.isSelect) this.pickCard();
      else Manager.AD?.grantCompensationCoupon();
    });
  }

  /** Shows the card with an animation. Each card starts a little later than the previous card. */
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

  private pickCard(): void {
    this.isSelect = true;
    this.onCardPicked?.(this.config);
    // Put the button behind the card while it slides away.
    this.cardBtn.zIndex = -1;
    tween(this.node).by(0.1, { y: 30 }).start();
    tween(this.cardBtn).to(0.3, { opacity: 0, y: 0 }).start();
  }

  /**
   * Uses the largest font size at which the text fits on the card. Amounts are even larger, because players read them
   * first.
   */
  private showDescription(text: string): void {
    const { desc } = this;
    desc.text = text;
    const translatedText = desc.string;
    for (let size = DESCRIPTION_STYLE.maxFontSize; size >= DESCRIPTION_STYLE.minFontSize; size -= 2) {
      desc.fontSize = size;
      desc.string = translatedText.replace(
        AMOUNT_PATTERN,
        `<color=${DESCRIPTION_STYLE.amountColor}><size=${1.5 * size}>$&</size></color>`,
      );
      desc.measureText();
      if (desc.node.height <= desc.node.parent!.height) return;
    }
  }

  private updateCardAppearance(): void {
    const { icon = '', skillId, rarity, attr } = this.config;
    const rarityStyle = GameSeting.getRarity(rarity);
    const bg = this.node.getChildByName('bg')!;
    const frame = this.node.getChildByName('frame')!;
    bg.destroyAllChildren();
    this.show(this.isADunlock ? AD_CARD_BACKGROUND_PATH : rarityStyle.buffImg, bg.getComponent(Sprite)!);
    this.show(rarityStyle.blockImg, frame.getComponent(Sprite)!);
    this.show(rarityStyle.tagImg, this.tag);
    this.show(icon, this.icon);
    this.skillname.node.color = rarityStyle.color;
    this.setChildActive('isExclusive', isSkillOfExclusiveWeapon(skillId?.[0]));
    this.setChildActive('isNew', attr.includes(GameatrDefine.addSkill));
    this.setChildActive('glints', !!rarityStyle.glowColor);
    this.setChildActive('aura', rarity > GameSeting.RarityType.C);
    this.node.getChildByName('aura')?.setAttribute({ color: rarityStyle.glowColor ?? rarityStyle.color });
  }

  private setChildActive(name: string, on: boolean): void {
    this.node.getChildByName(name)?.setActive(on);
  }

  private show(path: string, sprite: Sprite): void {
    Manager.loader.loadSpriteToSprit(path, sprite, this.node);
  }
}

/**
 * Whether the skill belongs to a weapon that only one hero can carry. Only such weapons have a skeleton in the table.
 */
const isSkillOfExclusiveWeapon = (skill: number | undefined): boolean =>
  skill !== undefined &&
  Cfg.EquipMergeLv.findBy((row) => !!row.spine && !!row.skill?.includes(skill)) !== undefined;

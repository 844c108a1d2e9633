import { component, field, instantiate, Node, type Prefab, tween } from '#engine';
import { DropConfigDefine } from '#game/config/DropConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';
import { RewardEvent } from '#game/module/fight/Monster/RewardEvent';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { BuffModel } from '../BuffModel';
import type { BuffCard } from '../cards';
import { BuffCardItem } from './BuffCardItem';
import { placeCards } from './placeCards';

const CARD = 'ui/buff/BuffCardItem';
/** Seconds between the cards, which can be taken when the last one has come. */
const CARD_SECONDS = 0.3;
const SHOWN = 0.2;

interface Offer {
  sound?: number;
  /** Cards that the player takes, default 1. */
  picks?: number;
  ads: number;
  free: number;
  pool: RewardEvent.Type;
  isCanGetAll?: boolean;
}

const { SkillBuff, Buff, FiringBuff } = RewardEvent.Type;

/** By the type of the reward event. */
const OFFERS: Record<number, Offer> = {
  [SkillBuff]: { sound: SoundDefine.passskill_select52, picks: 2, ads: 3, free: 2, pool: SkillBuff },
  [Buff]: { ads: 1, free: 1, pool: Buff },
  [FiringBuff]: { ads: 0, free: 3, pool: SkillBuff, isCanGetAll: true },
  [DropConfigDefine.BabyBox]: { sound: SoundDefine.passskill_select21, ads: 1, free: 2, pool: SkillBuff },
};

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/buff/FightPassiveSkillView': FightPassiveSkillView;
  }
}

/** The treasures of a reward event: free ones, and some for a video. It is opened with the event's type. */
@component('FightPassiveSkillView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class FightPassiveSkillView extends Pop<number> {
  @field(Node) skillRoot!: Node;
  @field(Node) getAllBtn!: Node;

  selectLimt = 1;
  isCanGetAll = false;
  itemList: BuffCardItem[] = [];
  selectIDList: number[] = [];
  bufflist: BuffCard[] = [];

  get model(): BuffModel {
    return BuffModel.instance;
  }

  override setInfo(): void {
    const offer = OFFERS[this.param];
    const cards = (offer && this.model.getBuffPool(offer.ads, offer.free, offer.pool)) ?? [];
    if (cards.length === 0) {
      this.close();
      return;
    }
    if (offer.sound) Manager.audio.playAudio(offer.sound);
    this.selectLimt = Math.min(offer.picks ?? 1, cards.length);
    this.isCanGetAll = !!offer.isCanGetAll;
    this.selectIDList = [];
    this.bufflist = cards.sort((a, b) => a.isAd - b.isAd);
    this.showPicks();
    void this.showCards();
  }

  selectItem(id: number): void {
    this.selectIDList.push(id);
    this.showPicks();
    if (this.selectIDList.length < this.selectLimt) return;
    for (const item of this.itemList) item.isCanClick = false;
    this.grant(this.selectIDList);
  }

  /** Click handler. */
  adGetAllSkill(): void {
    this.grant(this.bufflist.map(({ id }) => id));
  }

  override onClose(): void {
    super.onClose();
    this.skillRoot.destroyAllChildren();
  }

  private grant(ids: number[]): void {
    for (const id of ids) Notifier.send(ListenID.Fight_AddBuff, id);
    this.close();
  }

  private showPicks(): void {
    const { selectLimt, selectIDList } = this;
    this.labelArr[0].string =
      selectLimt > 1
        ? formatStr('当前可选%d/%d个宝物', selectIDList.length, selectLimt)
        : '选择一个宝物\n(宝物可增强技能效果)';
  }

  private async showCards(): Promise<void> {
    const { skillRoot, getAllBtn, bufflist, labelArr } = this;
    skillRoot.destroyAllChildren();
    getAllBtn.setAttribute({ active: false, scale: 0 });
    labelArr[0].node.opacity = 0;
    const prefab = await Manager.loader.loadPrefabRes(CARD, this.node);
    if (!this.isOpened) return;
    this.itemList = bufflist.map((card, i) => this.addCard(prefab, card, i));
    placeCards(
      skillRoot,
      this.itemList.map(({ node }) => node),
    );
    const seconds = CARD_SECONDS * bufflist.length;
    this.scheduleOnce(() => {
      for (const item of this.itemList) item.setClick(({ id }) => this.selectItem(id));
    }, seconds);
    this.scheduleOnce(() => {
      tween(labelArr[0].node).to(SHOWN, { opacity: 255 }).start();
      getAllBtn.setActive(this.isCanGetAll);
      tween(getAllBtn).to(SHOWN, { scale: 1 }).start();
    }, seconds + 0.1);
  }

  private addCard(prefab: Prefab, { id, isAd }: BuffCard, index: number): BuffCardItem {
    const node = instantiate(prefab);
    node.setAttribute({ parent: this.skillRoot, scale: 0 });
    const item = node.getComponent(BuffCardItem)!;
    item.setInfo(ModeCfg.Buff.get(id)!, isAd, index);
    item.eventScenc = `BuffView_${this.param}`;
    return item;
  }
}

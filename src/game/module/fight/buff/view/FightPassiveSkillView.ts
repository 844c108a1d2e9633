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
import { RewardEvent } from '#game/module/fight/waves/RewardEvent';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { BuffModel } from '../BuffModel';
import type { BuffCard } from '../cards';
import { arrangeCards } from './arrangeCards';
import { BuffCardItem } from './BuffCardItem';

const CARD_PREFAB_PATH = 'ui/buff/BuffCardItem';
/** Cards can only be taken after this number of seconds per card. By then, all of them have appeared. */
const WAIT_SECONDS_PER_CARD = 0.3;
const CONTROLS_FADE_SECONDS = 0.2;

interface CardOffer {
  sound?: number;
  /** Number of cards that the player can take. Defaults to 1. */
  maxPickCount?: number;
  adCardCount: number;
  freeCardCount: number;
  pool: RewardEvent.Type;
  isCanGetAll?: boolean;
}

const { SkillBuff, Buff, FiringBuff } = RewardEvent.Type;

/** The cards that each type of reward event offers. */
const CARD_OFFER_BY_EVENT_TYPE: Record<number, CardOffer> = {
  [SkillBuff]: {
    sound: SoundDefine.passskill_select52,
    maxPickCount: 2,
    adCardCount: 3,
    freeCardCount: 2,
    pool: SkillBuff,
  },
  [Buff]: { adCardCount: 1, freeCardCount: 1, pool: Buff },
  [FiringBuff]: { adCardCount: 0, freeCardCount: 3, pool: SkillBuff, isCanGetAll: true },
  [DropConfigDefine.BabyBox]: {
    sound: SoundDefine.passskill_select21,
    adCardCount: 1,
    freeCardCount: 2,
    pool: SkillBuff,
  },
};

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/buff/FightPassiveSkillView': FightPassiveSkillView;
  }
}

/**
 * Offers the buff cards of a reward event. Some are free, the others cost a rewarded ad. The view's parameter is the
 * type of the event.
 */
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
    const offer = CARD_OFFER_BY_EVENT_TYPE[this.param];
    const cards = (offer && this.model.getBuffPool(offer.adCardCount, offer.freeCardCount, offer.pool)) ?? [];
    if (cards.length === 0) {
      this.close();
      return;
    }
    if (offer.sound) Manager.audio.playAudio(offer.sound);
    this.selectLimt = Math.min(offer.maxPickCount ?? 1, cards.length);
    this.isCanGetAll = !!offer.isCanGetAll;
    this.selectIDList = [];
    this.bufflist = cards.sort((a, b) => a.isAd - b.isAd);
    this.showPickCount();
    void this.showCards();
  }

  selectItem(id: number): void {
    this.selectIDList.push(id);
    this.showPickCount();
    if (this.selectIDList.length < this.selectLimt) return;
    for (const item of this.itemList) item.isCanClick = false;
    this.addBuffsAndClose(this.selectIDList);
  }

  /** Click handler for the button that takes all cards. */
  adGetAllSkill(): void {
    this.addBuffsAndClose(this.bufflist.map(({ id }) => id));
  }

  override onClose(): void {
    super.onClose();
    this.skillRoot.destroyAllChildren();
  }

  private addBuffsAndClose(ids: number[]): void {
    for (const id of ids) Notifier.send(ListenID.Fight_AddBuff, id);
    this.close();
  }

  private showPickCount(): void {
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
    const prefab = await Manager.loader.loadPrefabRes(CARD_PREFAB_PATH, this.node);
    if (!this.isOpened) return;
    this.itemList = bufflist.map((card, i) => this.addCard(prefab, card, i));
    arrangeCards(
      skillRoot,
      this.itemList.map(({ node }) => node),
    );
    const seconds = WAIT_SECONDS_PER_CARD * bufflist.length;
    this.scheduleOnce(() => {
      for (const item of this.itemList) item.setClick(({ id }) => this.selectItem(id));
    }, seconds);
    this.scheduleOnce(() => {
      tween(labelArr[0].node).to(CONTROLS_FADE_SECONDS, { opacity: 255 }).start();
      getAllBtn.setActive(this.isCanGetAll);
      tween(getAllBtn).to(CONTROLS_FADE_SECONDS, { scale: 1 }).start();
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

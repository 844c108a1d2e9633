import { component, field, Node, RichText, tween } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { BuffCard, CardRequest, PoolCounters } from '../cards';
import { BuffCardItem } from './BuffCardItem';
import { flyToHero } from './cardFlight';
import { lightRare, lightTaken } from './cardLights';
import { placeCards } from './placeCards';

/** Seconds before a card can be taken: a tap that was meant for the fight picks nothing. */
const FIRST_CLICK = 0.3;

/**
 * Offers buff cards, drawn by the running mode, until the player has taken as many as he may. Modes extend it and open
 * their own prefab; how often the cards can be drawn anew or taken all at once is counted in the fight's record.
 */
@component('FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class FightBuffView<Request extends CardRequest = CardRequest> extends Pop<Request> {
  /** Holds the cards; its first child is the template. */
  @field(Node) skillRoot!: Node;
  /** What is left of drawing anew, and of taking all. */
  @field([RichText]) richTextArr: RichText[] = [];
  /** Below the cards, at the upper edge of their holder. */
  @field(Node) lights!: Node;

  itemList: BuffCardItem[] = [];
  selectIDList: number[] = [];
  bufflist: BuffCard[] = [];
  private taken: BuffCardItem[] = [];

  override get param(): Request {
    return super.param ?? {};
  }

  get selectLimt(): number {
    return this.param.selectLimt || 1;
  }

  get type(): number {
    return this.param.type || 1;
  }

  /** What is left in this fight … */
  get poolData(): PoolCounters | undefined {
    return Game.mgr?.recordVo?.vo.poolADMap?.[this.type];
  }

  /** … and what there was at its start. */
  get defaultData(): PoolCounters | undefined {
    return Game.mgr?.recordVo?.defaultData.poolADMap?.[this.type];
  }

  get resetNum(): number {
    return this.poolData?.freeResetNum || this.poolData?.resetNum || 0;
  }

  get resetNumDefault(): number {
    return this.defaultData?.resetNum ?? 0;
  }

  get getAllNum(): number {
    return this.poolData?.getAll ?? 0;
  }

  get getAllNumDefault(): number {
    return this.defaultData?.getAll ?? 0;
  }

  override onOpen(): void {
    super.onOpen();
    this.node.letsTouchesThrough = false;
  }

  override setInfo(): void {
    const cards = this.getPool(this.param);
    if (cards.length > 0) Manager.audio.playAudio(SoundDefine.lvup);
    this.resetList(cards);
    this.labelArr[0].string = this.poolData?.title || '选择强化属性';
  }

  getPool(request: CardRequest): BuffCard[] {
    const { poolID, type = 1 } = request;
    if (poolID === undefined) return this.draw(type, request);
    const row = Cfg.PoolList.get(poolID);
    request.isBinding = row?.isEquipId === 1;
    request.showNum = row?.distilNum;
    return this.draw(poolID, request, row?.Pool);
  }

  /** Shows the cards, or says that there are none left and closes. */
  resetList(cards: BuffCard[]): void {
    this.skillRoot.hideAllChildren();
    if (cards.length === 0) {
      AlertManager.showNormalTips('欧皇!词条都被你抽完啦!');
      this.close();
      return;
    }
    this.selectIDList = [];
    this.bufflist = [...cards].sort((a, b) => a.isAd - b.isAd);
    this.itemList = this.bufflist.map((card, i) => this.showCard(card, i));
    placeCards(
      this.skillRoot,
      this.itemList.map(({ node }) => node),
    );
    lightRare(this.lights, this.itemList);
    this.resetBtn();
  }

  selectItem(id: number): void {
    const { selectIDList, selectLimt, itemList } = this;
    if (selectIDList.length >= selectLimt) return;
    selectIDList.push(id);
    if (selectIDList.length < selectLimt) return;
    for (const item of itemList) item.isCanClick = false;
    for (const picked of selectIDList) Notifier.send(ListenID.Fight_AddBuff, picked);
    this.taken = itemList.filter(({ config }) => selectIDList.includes(config.id));
    for (const button of this.nodeArr) button.setActive(false);
    for (const item of itemList) {
      if (item.config.id === id) lightTaken(this.lights, item);
      else item.node.setActive(false);
    }
    this.node.letsTouchesThrough = true;
    this.scheduleOnce(() => this.close(), 0.2);
  }

  /** Who puts his finger down while the cards leave wants to steer. */
  override close(argument?: unknown): void {
    this.node.letsTouchesThrough = true;
    super.close(argument);
  }

  override onHideFinish(): void {
    super.onHideFinish();
    for (const { icon } of this.taken) flyToHero(icon);
    this.taken = [];
  }

  /** Shows what the two buttons can still do. */
  resetBtn(): void {
    const { poolData, resetNum, resetNumDefault, getAllNum, getAllNumDefault } = this;
    const isChoice = this.itemList.length > 1;
    const free = poolData?.freeResetNum ?? 0;
    const [resetText, getAllText] = this.richTextArr;
    const [resetButton, getAllButton] = this.nodeArr;
    if (resetText)
      resetText.text = free
        ? formatStr('剩余免费<color=#00ff00>%d</c>次', free)
        : formatStr('剩余次数<color=#00ff00>%d/%d</c>', resetNum, resetNumDefault);
    if (getAllText)
      getAllText.text = formatStr('剩余次数<color=#00ff00>%d/%d</c>', getAllNum, getAllNumDefault);
    resetButton?.setActive(resetNum > 0 && isChoice);
    getAllButton?.setActive(getAllNum > 0 && isChoice);
    const video = resetButton?.getComponent(VideoButton);
    if (video) video.isForFree = free > 0;
  }

  /** Click handler: it runs when the video, if one is asked for, was watched. */
  adResetAllBuff(): void {
    const { poolData } = this;
    if (!poolData) return;
    const isPay = !poolData.freeResetNum;
    if (isPay) poolData.resetNum = (poolData.resetNum ?? 0) - 1;
    else poolData.freeResetNum!--;
    this.resetList(this.getPool({ ...this.param, isReset: true, isPay }));
    this.resetBtn();
  }

  /** Click handler, as above. */
  adGetAllSkill(): void {
    for (const { id } of this.bufflist) Notifier.send(ListenID.Fight_AddBuff, id);
    this.taken = this.itemList;
    if (this.poolData) this.poolData.getAll = this.getAllNum - 1;
    this.close();
  }

  /** Each draw gets its own request: what it writes there must not add up. */
  private draw(pool: number, request: CardRequest, from?: WeightedIds): BuffCard[] {
    return Game.mgr?.drawCards(pool, { ...request }, from) ?? [];
  }

  private showCard({ id, isAd }: BuffCard, index: number): BuffCardItem {
    const node = this.skillRoot.findOrAddChild(index);
    node.setAttribute({ scale: 0, active: true });
    const item = node.getComponent(BuffCardItem)!;
    item.setInfo(ModeCfg.Buff.get(id)!, isAd, index);
    item.eventScenc = `M${Game.getCutMode()}_BuffView`;
    this.scheduleOnce(
      () =>
        item.setClick((row) => {
          this.selectItem(row.id);
          if (item.isValid) tween(node).spring().start();
        }),
      FIRST_CLICK,
    );
    return item;
  }
}

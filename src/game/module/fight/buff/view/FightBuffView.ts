import { component, field, Node, RichText, tween } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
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
import type { BuffCard, CardChoiceRequest, CardPoolSettings } from '../cards';
import { arrangeCards } from './arrangeCards';
import { BuffCardItem } from './BuffCardItem';
import { flyIconToHero } from './cardFlight';
import { highlightPickedCard, highlightRareCards } from './cardLights';

/**
 * Offers buff cards that the current mode has picked, until the player has taken enough of them. Modes extend this
 * class and use their own prefab. The fight's record stores how many more times the player can reroll the cards or take
 * them all.
 */
@component('FightBuffView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class FightBuffView<Request extends CardChoiceRequest = CardChoiceRequest> extends Pop<Request> {
  /** Contains the cards. The first child is the template. */
  @field(Node) skillRoot!: Node;
  /** Texts that show how many more times the player can reroll the cards or take them all. */
  @field([RichText]) richTextArr: RichText[] = [];
  /** Contains the light rays behind the cards. This node is at the top edge of the cards' container. */
  @field(Node) lights!: Node;

  itemList: BuffCardItem[] = [];
  selectIDList: number[] = [];
  bufflist: BuffCard[] = [];
  private cardsChosenByPlayer: BuffCardItem[] = [];

  override get param(): Request {
    return super.param ?? {};
  }

  get selectLimt(): number {
    return this.param.selectLimt || 1;
  }

  get type(): number {
    return this.param.type || 1;
  }

  /** How many more times the player can reroll the cards or take them all in this fight. */
  get poolData(): CardPoolSettings | undefined {
    return Game.mgr?.recordVo?.vo.poolADMap?.[this.type];
  }

  /**
   * How many times the player can reroll the cards or take them all in one fight. Unlike `poolData`, these numbers
   * don't count down.
   */
  get defaultData(): CardPoolSettings | undefined {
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

  override setInfo(): void {
    const cards = this.getPool(this.param);
    if (cards.length > 0) Manager.audio.playAudio(SoundDefine.lvup);
    this.resetList(cards);
    this.labelArr[0].string = this.poolData?.title || '选择强化属性';
  }

  getPool(request: CardChoiceRequest): BuffCard[] {
    const { poolID, type = 1 } = request;
    if (poolID === undefined) return this.draw(type, request);
    const row = Cfg.PoolList.get(poolID);
    request.isBinding = row?.isEquipId === 1;
    request.showNum = row?.distilNum;
    return this.draw(poolID, request, row?.Pool);
  }

  /** Shows the cards. If none are left, shows a message and closes the view. */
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
    arrangeCards(
      this.skillRoot,
      this.itemList.map(({ node }) => node),
    );
    highlightRareCards(this.lights, this.itemList);
    this.resetBtn();
  }

  selectItem(id: number): void {
    const { selectIDList, selectLimt, itemList } = this;
    if (selectIDList.length >= selectLimt) return;
    selectIDList.push(id);
    if (selectIDList.length < selectLimt) return;
    for (const item of itemList) item.isCanClick = false;
    for (const picked of selectIDList) Notifier.send(ListenID.Fight_AddBuff, picked);
    this.cardsChosenByPlayer = itemList.filter(({ config }) => selectIDList.includes(config.id));
    for (const button of this.nodeArr) button.setActive(false);
    for (const item of itemList) {
      if (item.config.id === id) highlightPickedCard(this.lights, item);
      else item.node.setActive(false);
    }
    this.scheduleOnce(() => this.close(), 0.2);
  }

  override onHideFinish(): void {
    super.onHideFinish();
    for (const { icon } of this.cardsChosenByPlayer) flyIconToHero(icon);
    this.cardsChosenByPlayer = [];
  }

  /** Updates the buttons for rerolling the cards and for taking all of them. */
  resetBtn(): void {
    const { poolData, resetNum, resetNumDefault, getAllNum, getAllNumDefault } = this;
    const isChoice = this.itemList.length > 1;
    const freeResetCount = poolData?.freeResetNum ?? 0;
    const [resetText, getAllText] = this.richTextArr;
    const [resetButton, getAllButton] = this.nodeArr;
    if (resetText)
      resetText.text = freeResetCount
        ? formatStr('剩余免费<color=#00ff00>%d</c>次', freeResetCount)
        : formatStr('剩余次数<color=#00ff00>%d/%d</c>', resetNum, resetNumDefault);
    if (getAllText)
      getAllText.text = formatStr('剩余次数<color=#00ff00>%d/%d</c>', getAllNum, getAllNumDefault);
    resetButton?.setActive(resetNum > 0 && isChoice);
    getAllButton?.setActive(getAllNum > 0 && isChoice);
    const videoButton = resetButton?.getComponent(VideoButton);
    if (videoButton) videoButton.isForFree = freeResetCount > 0;
  }

  /**
   * Click handler that rerolls the cards. If this costs a rewarded ad, it is called after the player has watched the
   * ad.
   */
  adResetAllBuff(): void {
    const { poolData } = this;
    if (!poolData) return;
    const isPay = !poolData.freeResetNum;
    if (isPay) poolData.resetNum = (poolData.resetNum ?? 0) - 1;
    else poolData.freeResetNum!--;
    this.resetList(this.getPool({ ...this.param, isReset: true, isPay }));
    this.resetBtn();
  }

  /** Click handler that takes all cards. It is called after the player has watched the rewarded ad. */
  adGetAllSkill(): void {
    for (const { id } of this.bufflist) Notifier.send(ListenID.Fight_AddBuff, id);
    this.cardsChosenByPlayer = this.itemList;
    if (this.poolData) this.poolData.getAll = this.getAllNum - 1;
    this.close();
  }

  /** Requests cards from the current mode. The request is copied, because the mode may modify it. */
  private draw(pool: number, request: CardChoiceRequest, from?: WeightedIds): BuffCard[] {
    return Game.mgr?.pickRandomCards(pool, { ...request }, from) ?? [];
  }

  private showCard({ id, isAd }: BuffCard, index: number): BuffCardItem {
    const node = this.skillRoot.findOrAddChild(index);
    node.setAttribute({ scale: 0, active: true });
    const item = node.getComponent(BuffCardItem)!;
    item.setInfo(ModeCfg.Buff.get(id)!, isAd, index);
    item.eventScenc = `M${Game.getCutMode()}_BuffView`;
    item.setClick((row) => {
      this.selectItem(row.id);
      if (item.isValid) tween(node).spring().start();
    });
    return item;
  }
}

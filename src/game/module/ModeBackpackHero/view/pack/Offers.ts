import { tween } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { GameUtil } from '#game/util/GameUtil';
import type { Candidate } from '../../game/draws/drawOffers';
import { shapeOf } from '../../game/draws/OfferDraw';
import type { M20Prop } from '../../game/items/M20Prop';
import { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import { BlockPos, equipWeapon, PropType, VIDEO_LEVEL } from '../../game/kinds';
import { haveRoom } from '../../game/places';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

export const REFRESH_PRICE = 15;
/** `EquipMergeLv` rows of the pieces that enlarge the pack: one cell, two cells, and more. */
export const PIECE = 20000;
const PAIRS = [20001, 20002];
const TRIPLES = [31, 32, 33, 34, 35, 36];
/** After so many offers without a piece the player is told how to get one. */
const PATIENCE = 5;

/** Buffs of the home: more things of level 2. */
const MORE_LEVEL_TWO = [BuffId.MoreLevelTwo, BuffId.MoreLevelTwoToo];
/** A weapon is likelier in the first offer. */
const WEAPON_BONUS = 20;

/** How an offer came about, as reports count it. */
enum Kind {
  Free = 1,
  Paid,
  Video,
  Shown,
}

/** What is offered between the waves, and what new offers cost. */
export class Offers {
  /** Offers since the panel opened, but for those after a video. */
  private count = 0;
  /** Offers in a row without a piece for the pack. */
  private withoutPiece = 0;
  private roll = 0;
  /** New things are on their way, or appear. */
  isDealing = false;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** The next offers of the run's course. */
  async resetSpareProp(reason: 'Open' | 'Show' | 'Reset'): Promise<void> {
    const { game, lesson } = this.view;
    const isFirst = this.count === 0;
    const rows =
      lesson.offers ?? game.mode.fightPropWidth(false, isFirst, (one, row) => this.weigh(one, row));
    const home = game.mainRole?.buffMgr;
    if (reason === 'Open') {
      home?.use(BuffId.FirstGift, true, ({ cutVo }) => {
        const gift = Cfg.EquipMergeLv.get(cutVo.value[0][0]);
        if (gift) rows.push(gift);
      });
    }
    if (reason === 'Show' && home?.get(BuffId.LaterGift))
      rows.push(...game.mode.fightPropWidth().slice(0, 1));
    this.count++;
    this.withoutPiece = rows.some(({ id }) => id >= PIECE) ? 0 : this.withoutPiece + 1;
    if (reason !== 'Reset') this.report(Kind.Shown);
    await this.show(rows);
  }

  private weigh(one: Candidate, row: Readonly<EquipMergeLvRow>): void {
    const home = this.view.game.mainRole?.buffMgr;
    if (this.count === 0 && row.lv === 1 && equipWeapon.includes(row.equipId)) one.w += WEAPON_BONUS;
    if (row.lv !== 2) return;
    for (const id of MORE_LEVEL_TWO) one.w += home?.get(id)?.cutVo.value[0][0] ?? 0;
  }

  /** They are all there at once, so that a run which is closed keeps them; they only appear one by one. */
  private async show(rows: readonly Readonly<EquipMergeLvRow>[]): Promise<void> {
    const { view } = this;
    const roll = ++this.roll;
    this.isDealing = true;
    for (const old of [...view.spareList.arr]) old.unuse();
    const items = await Promise.all(rows.map((row) => view.newProp(row)));
    if (roll !== this.roll) {
      for (const item of items) item.unuse();
      return;
    }
    view.later(0.1 * items.length, () => {
      if (roll === this.roll) this.isDealing = false;
    });
    items.forEach((item, i) => {
      // Under way from below it would catch the next tap on a button.
      item.node.setPosition(i, view.spare.y);
      view.setInSpareBox(item);
      this.checkViewoUnLock(item);
      item.node.opacity = 0;
      tween(item.node)
        .delay(0.1 * i)
        .to(0.1, { opacity: 255 })
        .start();
      if (item instanceof M20Prop_Equip) void item.showWorth();
    });
    view.resetBtn();
    view.lesson.look();
    view.changed();
  }

  // ── Refreshing

  get canRefresh(): boolean {
    const { rVo, knapsackMgr } = this.view.game;
    return rVo.freeTime > 0 || knapsackMgr.has(CurrencyConfigDefine.silver) >= REFRESH_PRICE;
  }

  refresh(): void {
    // Whoever taps twice by habit would pay twice for one look.
    if (this.isDealing) return;
    const { game } = this.view;
    const { rVo, knapsackMgr } = game;
    if (!this.canRefresh) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetSilverCoin', MVC.openArgs());
      return;
    }
    if (rVo.freeTime > 0) {
      rVo.freeTime--;
      this.report(Kind.Free);
    } else {
      void knapsackMgr.useUp(CurrencyConfigDefine.silver, REFRESH_PRICE);
      this.report(Kind.Paid);
    }
    void this.resetSpareProp('Reset');
    this.view.lesson.onRefreshed();
    if (this.withoutPiece >= PATIENCE && this.promisesPiece) this.hint();
  }

  /** After a video: better things. */
  refreshByVideo(): void {
    const { game } = this.view;
    game.rVo.adRefreshEquip--;
    this.withoutPiece = 0;
    this.report(Kind.Video);
    void this.show(game.mode.fightPropWidth(true));
  }

  /** One of two cells or more will be among them. */
  get promisesPiece(): boolean {
    const [, chance] = Manager.vo.switchVo.adRefreshEquip;
    return chance > 0 && this.view.checkCanGetBlockType.some((shape) => BlockPos[shape].length > 1);
  }

  /** The pack has room for another piece, beside those that wait. */
  get canAddPiece(): boolean {
    return this.hasRoomFor(PIECE);
  }

  private hasRoomFor(piece: number): boolean {
    const { waiting, grid } = this.view;
    const pieces = waiting.filter(({ propType }) => propType === PropType.Block);
    const shapes = [...pieces.map(({ blockType }) => blockType), shapeOf(Cfg.EquipMergeLv.get(piece)!)];
    return haveRoom(shapes, grid.freeGround);
  }

  /** After a video: a piece for the pack. */
  async addPiece(): Promise<void> {
    const { view } = this;
    view.game.rVo.adGrid = (view.game.rVo.adGrid ?? 0) - 1;
    const isSmall = GameUtil.weight(Manager.vo.switchVo.adGrid[1]);
    const pair = GameUtil.randomArr(PAIRS.filter((row) => this.hasRoomFor(row)));
    const piece = await view.newProp(Cfg.EquipMergeLv.get(isSmall ? PIECE : (pair ?? PIECE))!);
    view.setInSpareBox(piece);
    // It was paid for.
    view.resetBtn();
    view.changed();
  }

  private hint(): void {
    this.withoutPiece = 0;
    const tips = this.view.AllButton[0].getChildByName('tips')!;
    tween(tips).stopLast().to(0.1, { scale: 1 }).delay(5).to(0.1, { scale: 0 }).start();
  }

  /** The best offers ask for a video. */
  checkViewoUnLock(item: M20Prop): void {
    const { propType, mergeCfg, pointList } = item;
    const isGreat = propType === PropType.MergeEquipment && mergeCfg.lv >= VIDEO_LEVEL;
    const cells = propType === PropType.Block ? pointList.length : 0;
    const isLarge =
      cells >= 3 ||
      (cells === 2 &&
        !this.view.grid.checkCanGetBlockType.some((shape) => TRIPLES.includes(shape)) &&
        GameUtil.weight(Manager.vo.switchVo.limit2Grid));
    if (isGreat || isLarge) item.setVideoLock();
  }

  private report(Type: Kind): void {
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    Notifier.send(ListenID.Event_SendEvent, 'refreshCount', { Type, ...fight });
  }
}

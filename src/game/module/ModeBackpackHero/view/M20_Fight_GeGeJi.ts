import { component, field, Label, type Node, Skeleton, Sprite, tween } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BackpackItemId } from '#game/config/ids';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from '../game/BackpackWorld';
import { PackState, ReactionType } from '../game/definitions';

const { GoodsType } = GameSeting;
const { GeGeJi, BackPack } = ReactionType;
/** Index of the egg with the free reward. */
const FREE_EGG_INDEX = 0;
/**
 * Seconds after the last tap on an egg or on the button below it until the view can be closed. Without this delay, a
 * double tap would close the view.
 */
const SECONDS_BEFORE_VIEW_CAN_CLOSE = 1.2;
/** Rotation of an unopened egg while it wobbles, in degrees. */
const EGG_WOBBLE_ANGLES = [20, -20, 10, -10, 10, -10, 10, 0, 0];

/** A possible reward in an egg: [ID of the item or goods, weight, amount, type of goods, number of the egg]. */
type EggReward = readonly number[];

const getRewardButtonName = (egg: number): string => (egg === FREE_EGG_INDEX ? 'btn' : 'ADbtn');

/**
 * Lets the player open the eggs of the hen, which is a gem in the backpack. Each of the two or three eggs contains a
 * reward. The first reward is free, and all others require a rewarded ad.
 */
@component('M20_Fight_GeGeJi')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_GeGeJi extends Pop {
  @field(GameSkeleton) gegeSke!: GameSkeleton;
  /** Rewards in the current eggs. */
  getList: EggReward[] = [];
  /** How many times the hen has laid eggs. */
  resetNum = 0;
  /** How many of the current eggs have been opened. */
  openNum = 0;
  /** How many more times the hen can lay new eggs. */
  curEggGemAgain = 0;
  private isFreeRewardTaken = false;
  /** Items that the player has received for the backpack. */
  readonly getGemList: Readonly<EquipMergeLvRow>[] = [];

  private get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  override setInfo(): void {
    this.curEggGemAgain = this.game.rVo.eggDrawsLeft || Manager.vo.switchVo.eggGemAgain + 1;
    for (const node of this.nodeArr) node.setActive(false);
    this.scheduleOnce(() => this.draw(), 0.5);
  }

  // ── Laying and opening eggs

  /** Lays new eggs. Also called when the player has watched the rewarded ad for new eggs. */
  draw(): void {
    const { game } = this;
    const { eggAppearWeight } = Manager.vo.switchVo;
    this.takeFreeReward();
    // If the player leaves the run before taking a reward, the eggs appear again when the run continues.
    game.rVo.eggDue = true;
    game.rVo.eggDrawsLeft = this.curEggGemAgain;
    game.saveRecordVo();
    this.isFreeRewardTaken = false;
    this.openNum = 0;
    this.curEggGemAgain--;
    const chance = eggAppearWeight[this.resetNum++] || eggAppearWeight.at(-1)!;
    const count = GameUtil.weightFloat(chance) ? 3 : 2;
    this.getList = Array.from({ length: count }, (_, i) => this.pickEggReward(i + 1)).filter(
      (content) => content !== undefined,
    );
    const [eggs, againButton, endButton, hint] = this.nodeArr;
    againButton.setActive(false);
    endButton.setActive(false);
    hint.setActive(true);
    eggs.hideAllChildren().setActive(true);
    this.gegeSke.playQueue(['loop', 'idle']);
    this.getList.forEach((content, i) => {
      this.showEggReward(eggs.findOrAddChild(i), i, content);
    });
    againButton.getComByPath(Label, 'btn_ad/Label')!.string =
      this.curEggGemAgain > 1 ? formatStr('%s(%d)', '再次抽取', this.curEggGemAgain) : '再次抽取';
  }

  private pickEggReward(egg: number): EggReward | undefined {
    const contents = Cfg.EquipMergeLv.get(GeGeJi)?.gemWeight ?? [];
    const possibleContents = contents.filter((content) => content[4] === egg && this.canGiveReward(content));
    return GameUtil.getRandomByWeightInList(possibleContents)[0]?.val;
  }

  private canGiveReward([id, , , goodsType]: EggReward): boolean {
    if (goodsType !== GoodsType.MergeEquip) return true;
    const row = Cfg.EquipMergeLv.get(id);
    if (!row || this.getGemList.includes(row) || this.game.gemGetNum(row.equipId) <= 0) return false;
    const isEquipment =
      Cfg.RoleUnlock.get(row.equipId)?.type === RoleType.Equipment && id !== BackpackItemId.Shark;
    // Equipment only appears if the player has chosen it in the lobby.
    return !isEquipment || !!this.game.mode.getEquip(row.equipId)?.isFitOut;
  }

  private showEggReward(egg: Node, i: number, content: EggReward): void {
    const [id, , amount, goodsType] = content;
    const isItem = goodsType === GoodsType.MergeEquip;
    const row = isItem ? Cfg.EquipMergeLv.get(id)! : Cfg.CurrencyConfig.get(id)!;
    const reward = egg.getChildByName('reward')!.setActive(false);
    for (const name of ['btn', 'ADbtn']) egg.getChildByName(name)!.setActive(false);
    reward.getChildByName('mask')!.setActive(false);
    reward.getComByChild(Label, 'name')!.string =
      LanguageFun.check(row.name) + (amount > 1 ? ` x${amount}` : '');
    loadImageIntoSprite(reward.getComByChild(Sprite, 'icon')!, row.icon);
    loadImageIntoSprite(reward.getComByChild(Sprite, 'bg')!, GameSeting.getRarity(row.rarity).blockImg);
    reward.off('click');
    if (isItem) reward.on('click', () => this.showGemDetails(row as Readonly<EquipMergeLvRow>), this);

    const shell = egg.getComponentInChildren(Skeleton)!;
    void Manager.loader.loadAndShowSkeleton(`bones/ui/fx_ui_egg${i + 1}`, shell);
    egg.setAttribute({ active: true, opacity: 0, scale: 1, angle: 0 });
    tween(egg)
      .stopLast()
      .delay(1 + 0.2 * i)
      .to(0.1, { opacity: 255, scale: 1.1 })
      .to(0.1, { scale: 1 })
      .start();
    const wobble = tween(shell.node);
    for (const angle of EGG_WOBBLE_ANGLES) wobble.to(0.1, { angle });
    tween(shell.node).stopLast().delay(1).append(wobble.union().repeatForever()).start();
    egg.off('touchend');
    let isCracked = false;
    // Keep the listener after the first tap. Otherwise, further taps would reach the background and close the view.
    const onTap = () => {
      if (!isCracked) this.openEgg(egg, i, shell);
      isCracked = true;
    };
    egg.on('touchend', onTap, this);
  }

  /**
   * Shows the details of an item immediately. If they were queued, they might have to wait until this view is closed.
   * Repeated taps open the details only once.
   */
  private showGemDetails(gemCfg: Readonly<EquipMergeLvRow>): void {
    const param = { gemCfg, roleCfg: Cfg.RoleUnlock.get(gemCfg.equipId)!, isActive: true };
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_GemInfo', MVC.openArgs().setParam(param));
  }

  private openEgg(egg: Node, i: number, shell: Skeleton): void {
    tween(shell.node).stopLast().to(0.1, { angle: 0 }).start();
    shell.setAnimation(0, 'animation', false);
    this.scheduleOnce(() => {
      const reward = egg.getChildByName('reward')!.setAttribute({ active: true, scale: 0 });
      tween(reward).to(0.2, { scale: 1 }, { easing: 'backOut' }).start();
      egg.getChildByName(getRewardButtonName(i))!.setActive(true);
      this.openNum++;
    }, 1);
    this.delayClosing();
  }

  private delayClosing(): void {
    this.nodeArr[2].setActive(false);
    this.unschedule(this.showEndButtonsIfAllOpened);
    this.scheduleOnce(this.showEndButtonsIfAllOpened, SECONDS_BEFORE_VIEW_CAN_CLOSE);
  }

  private showEndButtonsIfAllOpened(): void {
    if (this.openNum < this.getList.length) return;
    const [, againButton, endButton, hint] = this.nodeArr;
    againButton.setActive(this.curEggGemAgain > 0);
    endButton.setActive(true);
    hint.setActive(false);
  }

  // ── Giving the rewards

  /**
   * Gives the player the reward in an egg. Called by the button below the egg, after the rewarded ad if one is
   * required.
   */
  getReward(_event: unknown, egg: string): void {
    const i = Number(egg);
    const [id, , amount, goodsType] = this.getList[i];
    const node = this.nodeArr[0].children[i];
    if (i === FREE_EGG_INDEX) this.isFreeRewardTaken = true;
    node.getChildByName(getRewardButtonName(i))!.setActive(false);
    node.getChildByPath('reward/mask')!.setActive(true);
    this.delayClosing();
    const { game } = this;
    game.rVo.eggDue = false;
    if (goodsType === GoodsType.MergeEquip) void this.giveReward(Cfg.EquipMergeLv.get(id)!);
    else if (id === CurrencyConfigDefine.silver) game.knapsackMgr.addGoods(id, amount);
    else {
      const goods = Manager.items?.briefRewardTo([{ id, num: amount }]) ?? [];
      Notifier.send(ListenID.Item_GetReward, goods);
    }
    game.saveRecordVo();
  }

  /** Adds the item to the run immediately, although it is only visible after this view has closed. */
  async giveReward(row: Readonly<EquipMergeLvRow>): Promise<void> {
    const { game } = this;
    const { packView, mainRole } = game;
    this.getGemList.push(row);
    game.gemGetNum(row.equipId, 1);
    if (row.equipId === BackPack) {
      const buff = mainRole!.addBuff(row.buff![0]);
      game.rVo.blockLimtID = buff?.otherValue[0];
      return;
    }
    const item = await packView!.newProp(row);
    item.setUnlock();
    packView!.setInSpareBox(item);
  }

  /** Takes the free reward if the player has forgotten to take it. */
  private takeFreeReward(): void {
    if (this.getList.length > 0 && !this.isFreeRewardTaken) this.getReward(null, String(FREE_EGG_INDEX));
  }

  override onClickFrame(): void {
    if (!this.nodeArr[2].active) return;
    this.takeFreeReward();
    this.close();
  }

  /**
   * If an egg contained the backpack gem, shows the larger area that the gem unlocks, so that the player can extend the
   * backpack.
   */
  override onClose(): void {
    super.onClose();
    const { game } = this;
    if (!game?.packView) return;
    game.rVo.eggDue = false;
    const groundId = game.rVo.blockLimtID;
    if (groundId && this.getGemList.some(({ equipId }) => equipId === BackPack)) {
      void game.packView.showBg(groundId);
      game.packView.packState = PackState.Extending;
    }
    game.saveRecordVo();
  }
}

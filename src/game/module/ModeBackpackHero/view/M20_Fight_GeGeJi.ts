import { component, field, Label, type Node, Skeleton, Sprite, tween } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { MergeId } from '#game/config/ids';
import { RoleKind } from '#game/config/RoleUnlockCfg';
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
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../game/kinds';
import type { PackWorld } from '../game/PackWorld';
import { paint } from '../paint';

const { GoodsType } = GameSeting;
const { GeGeJi, BackPack } = ReactionType;
/** The egg that costs nothing. */
const FREE = 0;
/** Seconds from the last crack until the machine can be closed: a second tap on the egg means the egg. */
const END = 1.2;
/** How an egg wobbles until it is cracked. */
const WOBBLE = [20, -20, 10, -10, 10, -10, 10, 0, 0];

/** What an egg may hold: an item or a row of the pack, its weight, how many, the kind of goods, and in which egg. */
type Content = readonly number[];

const buttonOf = (egg: number): string => (egg === FREE ? 'btn' : 'ADbtn');

/** The hen has laid: two or three eggs with something in each. The first is free, the others cost a video. */
@component('M20_Fight_GeGeJi')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_GeGeJi extends Pop {
  @field(GameSkeleton) gegeSke!: GameSkeleton;
  /** What the eggs of this draw hold. */
  getList: Content[] = [];
  /** Draws so far, eggs that were cracked in this one, and draws that are left. */
  resetNum = 0;
  openNum = 0;
  curEggGemAgain = 0;
  private isFreeTaken = false;
  /** Rows of the pack that the player has taken. */
  readonly getGemList: Readonly<EquipMergeLvRow>[] = [];

  private get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  override setInfo(): void {
    this.curEggGemAgain = Manager.vo.switchVo.eggGemAgain + 1;
    // Until something was taken, the egg comes again with the run.
    this.game.rVo.eggDue = true;
    this.game.saveRecordVo();
    for (const node of this.nodeArr) node.setActive(false);
    this.scheduleOnce(() => this.draw(), 0.5);
  }

  // ── Eggs

  /** New eggs. Also the click handler of the button for them: it runs when the video was watched. */
  draw(): void {
    const { eggAppearWeight } = Manager.vo.switchVo;
    this.takeFree();
    this.isFreeTaken = false;
    this.openNum = 0;
    this.curEggGemAgain--;
    const chance = eggAppearWeight[this.resetNum++] || eggAppearWeight.at(-1)!;
    const count = GameUtil.weightFloat(chance) ? 3 : 2;
    this.getList = Array.from({ length: count }, (_, i) => this.contentOf(i + 1)).filter(
      (content) => content !== undefined,
    );
    const [eggs, again, end, hint] = this.nodeArr;
    again.setActive(false);
    end.setActive(false);
    hint.setActive(true);
    eggs.hideAllChildren().setActive(true);
    this.gegeSke.playQueue(['loop', 'idle']);
    this.getList.forEach((content, i) => {
      this.showEgg(eggs.findOrAddChild(i), i, content);
    });
    again.getComByPath(Label, 'btn_ad/Label')!.string =
      this.curEggGemAgain > 1 ? formatStr('%s(%d)', '再次抽取', this.curEggGemAgain) : '再次抽取';
  }

  private contentOf(egg: number): Content | undefined {
    const contents = Cfg.EquipMergeLv.get(GeGeJi)?.gemWeight ?? [];
    const open = contents.filter((content) => content[4] === egg && this.mayGive(content));
    return GameUtil.getRandomByWeightInList(open)[0]?.val;
  }

  private mayGive([id, , , kind]: Content): boolean {
    if (kind !== GoodsType.MergeEquip) return true;
    const row = Cfg.EquipMergeLv.get(id);
    if (!row || this.getGemList.includes(row) || this.game.gemGetNum(row.equipId) <= 0) return false;
    const isGear = Cfg.RoleUnlock.get(row.equipId)?.type === RoleKind.Equipment && id !== MergeId.Shark;
    // The player must have chosen it in the lobby.
    return !isGear || !!this.game.mode.getEquip(row.equipId)?.isFitOut;
  }

  private showEgg(egg: Node, i: number, content: Content): void {
    const [id, , amount, kind] = content;
    const isThing = kind === GoodsType.MergeEquip;
    const row = isThing ? Cfg.EquipMergeLv.get(id)! : Cfg.CurrencyConfig.get(id)!;
    const reward = egg.getChildByName('reward')!.setActive(false);
    for (const name of ['btn', 'ADbtn']) egg.getChildByName(name)!.setActive(false);
    reward.getChildByName('mask')!.setActive(false);
    reward.getComByChild(Label, 'name')!.string =
      LanguageFun.check(row.name) + (amount > 1 ? ` x${amount}` : '');
    paint(reward.getComByChild(Sprite, 'icon')!, row.icon);
    paint(reward.getComByChild(Sprite, 'bg')!, GameSeting.getRarity(row.rarity).blockImg);
    reward.off('click');
    if (isThing) reward.on('click', () => this.explain(row as Readonly<EquipMergeLvRow>), this);

    const shell = egg.getComponentInChildren(Skeleton)!;
    void Manager.loader.loadSpineToSkeleton(`bones/ui/fx_ui_egg${i + 1}`, shell);
    egg.setAttribute({ active: true, opacity: 0, scale: 1, angle: 0 });
    const appear = tween(egg)
      .stopLast()
      .delay(1 + 0.2 * i)
      .to(0.1, { opacity: 255, scale: 1.1 })
      .to(0.1, { scale: 1 });
    const wobble = tween(shell.node).stopLast().delay(1);
    const once = tween(shell.node);
    for (const angle of WOBBLE) once.to(0.1, { angle });
    wobble.then(once.union().repeatForever()).start();
    appear.start();
    egg.off('touchend');
    let isCracked = false;
    // It goes on hearing taps: behind it lies what closes the machine.
    const crack = () => {
      if (!isCracked) this.crack(egg, i, shell);
      isCracked = true;
    };
    egg.on('touchend', crack, this);
  }

  /** At once, and once for all taps: the queue may be waiting for the machine itself. */
  private explain(gemCfg: Readonly<EquipMergeLvRow>): void {
    const param = { gemCfg, roleCfg: Cfg.RoleUnlock.get(gemCfg.equipId)!, isActive: true };
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_GemInfo', MVC.openArgs().setParam(param));
  }

  private crack(egg: Node, i: number, shell: Skeleton): void {
    tween(shell.node).stopLast().to(0.1, { angle: 0 }).start();
    shell.setAnimation(0, 'animation', false);
    this.scheduleOnce(() => {
      const reward = egg.getChildByName('reward')!.setAttribute({ active: true, scale: 0 });
      tween(reward).to(0.2, { scale: 1 }, { easing: 'backOut' }).start();
      egg.getChildByName(buttonOf(i))!.setActive(true);
      this.openNum++;
    }, 1);
    this.unschedule(this.checkState);
    this.scheduleOnce(this.checkState, END);
  }

  private checkState(): void {
    if (this.openNum < this.getList.length) return;
    const [, again, end, hint] = this.nodeArr;
    again.setActive(this.curEggGemAgain > 0);
    end.setActive(true);
    hint.setActive(false);
  }

  // ── Rewards

  /** Click handler of the eggs' buttons; those for a video run when it was watched. */
  getReward(_event: unknown, egg: string): void {
    const i = Number(egg);
    const [id, , amount, kind] = this.getList[i];
    const node = this.nodeArr[0].children[i];
    if (i === FREE) this.isFreeTaken = true;
    node.getChildByName(buttonOf(i))!.setActive(false);
    node.getChildByPath('reward/mask')!.setActive(true);
    const { game } = this;
    game.rVo.eggDue = false;
    if (kind === GoodsType.MergeEquip) void this.giveReward(Cfg.EquipMergeLv.get(id)!);
    else if (id === CurrencyConfigDefine.silver) game.knapsackMgr.addGoods(id, amount);
    else {
      const goods = Manager.items?.briefRewardTo([{ id, num: amount }]) ?? [];
      Notifier.send(ListenID.Item_GetReward, goods);
    }
    game.saveRecordVo();
  }

  /** The run has it at once; the player sees it when the machine has gone. */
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
    const thing = await packView!.newProp(row);
    thing.setUnlock();
    packView!.setInSpareBox(thing);
  }

  /** Nobody leaves his free prize behind. */
  private takeFree(): void {
    if (this.getList.length > 0 && !this.isFreeTaken) this.getReward(null, String(FREE));
  }

  override onClickFrame(): void {
    if (!this.nodeArr[2].active) return;
    this.takeFree();
    this.close();
  }

  /** A larger pack is shown: the player lays out what it has room for. */
  override onClose(): void {
    super.onClose();
    const { game } = this;
    if (!game?.packView) return;
    game.rVo.eggDue = false;
    const largest = game.rVo.blockLimtID;
    if (largest && this.getGemList.some(({ equipId }) => equipId === BackPack)) {
      void game.packView.showBg(largest);
      game.packView.packState = 2;
    }
    game.saveRecordVo();
  }
}

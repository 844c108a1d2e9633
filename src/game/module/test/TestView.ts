import { Button, component, EditBox, field, findClass, Label, log, Node, type Toggle, tween } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { LevelId, RoleId } from '#game/config/ids';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import type { Launcher } from '#game/launch/Launcher';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';
import { deleteLocalProgress } from '#game/module/lobby/testerTools';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { CHEATS_BY_MODE, type Cheat, funList_lv_0, funList_lv_999, showCurrentDifficulty } from './cheats';
import { multiplyMonsterStat } from './multiplyMonsterStat';

const DEFAULT_CHEAT_PAGE_INDEX = 2;

type MonsterStat = 'hp' | 'atk';

const getEquipmentRowsOfType = (type: number): Readonly<EquipMergeLvRow>[] =>
  Cfg.RoleUnlock.filter({ type }).flatMap(({ id }) => Cfg.EquipMergeLv.filter({ equipId: id }));

/** Panel in which testers can change the game while they play. */
@component('TestView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class TestView extends Pop {
  @field([Node]) pages: Node[] = [];
  @field([GridView]) lists: GridView<Readonly<EquipMergeLvRow>>[] = [];
  /** Container for the cheats that affect the current fight (`funList_lv_999`). */
  @field(Node) layout_999!: Node;
  /** Container for the cheats that change progress, goods and settings (`funList_lv_0`). */
  @field(Node) layout_0!: Node;
  /** Container for the buttons that are only available in the current mode. */
  @field(Node) layout_mode!: Node;
  /** Template for the buttons. */
  @field(Node) btn!: Node;
  @field(EditBox) coins!: EditBox;
  @field(EditBox) SkillID!: EditBox;
  @field(EditBox) BuffID!: EditBox;
  @field(EditBox) RoundID!: EditBox;
  @field(EditBox) LevelID!: EditBox;
  @field(Label) hp_value!: Label;
  @field(Label) atk_value!: Label;
  @field(Button) hp_minus!: Button;
  @field(Button) atk_minus!: Button;

  private readonly statFactors: Record<MonsterStat, number> = { hp: 1, atk: 1 };

  /** Actions of the buttons on the last page. If an action returns false, the panel stays open. */
  private readonly buttonActions: Record<string, (() => unknown) | undefined> = {
    hp_minus: () => this.changeStatFactor('hp', -1),
    hp_plus: () => this.changeStatFactor('hp', 1),
    hp_save: () => this.multiplyMonsterStat('hp'),
    atk_minus: () => this.changeStatFactor('atk', -1),
    atk_plus: () => this.changeStatFactor('atk', 1),
    atk_save: () => this.multiplyMonsterStat('atk'),
    setSkill: () => this.add(this.SkillID, ModeCfg.Skill, ListenID.Fight_AddSkill, '没找到技能'),
    setBuff: () => this.add(this.BuffID, ModeCfg.Buff, ListenID.Fight_AddBuff, '没找到Buff'),
    setRound: () => {
      const spawner = Game.mgr?.bronMonsterMgr;
      if (spawner) spawner.batchNum = Number(this.RoundID.string);
    },
    getCoinN: () => this.addCoins(),
    setLevel: () => this.goToChapter(),
    cleanData: () => {
      // The launcher is looked up by its name, because game modules can't import its code.
      const launcher = findClass('Launcher') as typeof Launcher | undefined;
      if (launcher) launcher.isBreak = true;
      deleteLocalProgress();
    },
  };

  override onOpen(): void {
    super.onOpen();
    const mode = Game.getCutMode();
    this.addCheatButtons(this.layout_999, funList_lv_999);
    this.addCheatButtons(this.layout_0, funList_lv_0);
    this.addCheatButtons(this.layout_mode, CHEATS_BY_MODE[mode] ?? []);
    if (mode === Game.Mode.CHAINS) showCurrentDifficulty();
    this.lists[0].loadData(getEquipmentRowsOfType(RoleType.Gem).sort((a, b) => b.rarity - a.rarity));
    this.lists[1].loadData([
      ...getEquipmentRowsOfType(RoleType.Equipment),
      ...Cfg.EquipMergeLv.filter({ equipId: RoleId.CoinBag }),
    ]);
    this.showPage(DEFAULT_CHEAT_PAGE_INDEX);
    this.changeStatFactor('hp', 0);
    this.changeStatFactor('atk', 0);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Called when the tester selects a page. */
  onClickToggle(_toggle: Toggle, page: string): void {
    this.showPage(Number(page));
  }

  override onBtn(_event: unknown, key: string): void {
    if (this.buttonActions[key]?.() !== false) this.close();
  }

  onTitleClick(): void {
    const mode = Game.Mode.DRAGONWAR;
    void requestFight(mode, () => {
      Game.openFight(mode, { id: LevelId.SecondDragonWar });
      this.close();
    });
  }

  onNoBgMoving(): void {
    Notifier.send(ListenID.NO_BG_Moving);
  }

  private showPage(page: number): void {
    this.pages.forEach((node, i) => {
      node.setActive(i === page);
    });
  }

  private addCheatButtons(layout: Node, cheats: readonly Cheat[]): void {
    for (const [title, run] of cheats) {
      const button = layout.addChild(this.btn.copy()).setActive(true);
      button.getComByChild(Label)!.string = title;
      button.on('touchstart', () =>
        tween(button).stopLast().to(0.1, { scale: 0.9 }).to(0.1, { scale: 1 }).start(),
      );
      button.on('touchend', () => {
        if (run() !== false) this.close();
      });
    }
  }

  private changeStatFactor(stat: MonsterStat, step: number): false {
    const factor = Math.max(this.statFactors[stat] + step, 1);
    this.statFactors[stat] = factor;
    this[`${stat}_value`].string = factor;
    this[`${stat}_minus`].interactable = factor > 1;
    return false;
  }

  private multiplyMonsterStat(stat: MonsterStat): boolean {
    const isDone = multiplyMonsterStat(stat, this.statFactors[stat]);
    void AlertManager.showNormalTips(isDone ? '设置成功' : '请在战斗背包页面设置');
    return isDone;
  }

  private add(
    box: EditBox,
    table: { tryGet(id: string): readonly [found: boolean, ...rest: unknown[]] },
    id: ListenID.Fight_AddSkill | ListenID.Fight_AddBuff,
    missing: string,
  ): boolean {
    const [isKnown] = table.tryGet(box.string);
    if (isKnown) Notifier.send(id, Number(box.string));
    else log.info(missing, box.string);
    return isKnown;
  }

  private addCoins(): void {
    const count = Number(this.coins.string);
    if (!count) return;
    Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.GOLD, count);
    void AlertManager.showNormalTips(formatStr('获得金币%d', count));
  }

  private goToChapter(): boolean {
    const chapter = Number(this.LevelID.string);
    const isKnown = !!Cfg.BagModeLv.find({ lvid: chapter, type: 1 });
    if (isKnown) Notifier.send(ListenID.PrePare_Fight_Skip, chapter);
    else void AlertManager.showNormalTips('请输入正确的关数');
    return isKnown;
  }
}

import { Button, component, EditBox, field, Label, log, Node, type Toggle, tween } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { LevelId, RoleId } from '#game/config/ids';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { wipeDevice } from '#game/module/ModeBackpackHero/lobby/testerTools';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { type Cheat, funList_lv_0, funList_lv_999, MODE_CHEATS, tellDifficulty } from './cheats';
import { multiplyMonsters } from './monsterFactors';

const STAGE_PAGE = 2;

type Figure = 'hp' | 'atk';

const thingsOf = (type: number): Readonly<EquipMergeLvRow>[] =>
  Cfg.RoleUnlock.filter({ type }).flatMap(({ id }) => Cfg.EquipMergeLv.filter({ equipId: id }));

/** Everything that testers change while they play. */
@component('TestView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class TestView extends Pop {
  @field([Node]) pages: Node[] = [];
  @field([GridView]) lists: GridView<Readonly<EquipMergeLvRow>>[] = [];
  /** Buttons go here: always, and by mode. */
  @field(Node) layout_999!: Node;
  @field(Node) layout_0!: Node;
  @field(Node) layout_mode!: Node;
  /** What the buttons are copied from. */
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

  private readonly factors: Record<Figure, number> = { hp: 1, atk: 1 };

  /** What the buttons of the last page do; the panel stays open when that says false. */
  private readonly actions: Record<string, (() => unknown) | undefined> = {
    hp_minus: () => this.change('hp', -1),
    hp_plus: () => this.change('hp', 1),
    hp_save: () => this.multiply('hp'),
    atk_minus: () => this.change('atk', -1),
    atk_plus: () => this.change('atk', 1),
    atk_save: () => this.multiply('atk'),
    setSkill: () => this.add(this.SkillID, ModeCfg.Skill, ListenID.Fight_AddSkill, '没找到技能'),
    setBuff: () => this.add(this.BuffID, ModeCfg.Buff, ListenID.Fight_AddBuff, '没找到Buff'),
    setRound: () => {
      const spawner = Game.mgr?.bronMonsterMgr;
      if (spawner) spawner.batchNum = Number(this.RoundID.string);
    },
    getCoinN: () => this.addCoins(),
    setLevel: () => this.goToChapter(),
    cleanData: () => wipeDevice(),
  };

  override onOpen(): void {
    super.onOpen();
    const mode = Game.getCutMode();
    this.fill(this.layout_999, funList_lv_999);
    this.fill(this.layout_0, funList_lv_0);
    this.fill(this.layout_mode, MODE_CHEATS[mode] ?? []);
    if (mode === Game.Mode.CHAINS) tellDifficulty();
    this.lists[0].loadData(thingsOf(RoleKind.Gem).sort((a, b) => b.rarity - a.rarity));
    this.lists[1].loadData([
      ...thingsOf(RoleKind.Equipment),
      ...Cfg.EquipMergeLv.filter({ equipId: RoleId.CoinBag }),
    ]);
    this.showPage(STAGE_PAGE);
    this.change('hp', 0);
    this.change('atk', 0);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Check handler of the pages. */
  onClickToggle(_toggle: Toggle, page: string): void {
    this.showPage(Number(page));
  }

  override onBtn(_event: unknown, key: string): void {
    if (this.actions[key]?.() !== false) this.close();
  }

  onTitleClick(): void {
    const mode = Game.Mode.DRAGONWAR;
    void Game.startOnce(mode, () => {
      Notifier.send(
        Game.getMouth(mode).mouth,
        mode,
        MVC.openArgs().setParam({ id: LevelId.SecondDragonWar }),
      );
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

  private fill(layout: Node, cheats: readonly Cheat[]): void {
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

  private change(figure: Figure, step: number): false {
    const factor = Math.max(this.factors[figure] + step, 1);
    this.factors[figure] = factor;
    this[`${figure}_value`].string = factor;
    this[`${figure}_minus`].interactable = factor > 1;
    return false;
  }

  private multiply(figure: Figure): boolean {
    const isDone = multiplyMonsters(figure, this.factors[figure]);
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

import { component, field, Node, RichText, ScrollView, Toggle } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { GAME_MODES, getModesByMenuPlacement } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { KnifeLadder, LadderResult } from './KnifeLadder';

interface MoreGamesParam {
  /** The mode whose levels are shown first. */
  pageIndex?: number;
  /** If this is 0, the view shows the knife duels first. */
  selectTab?: number;
  openState?: LadderResult;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/setting/MoreGamesView': MoreGamesView;
  }
}

const { Mode } = Game;
const MODES_SHOWN_AS_TABS = getModesByMenuPlacement('tab');
const KNIFE_DUEL_TAB_INDEX = 0;

/** The "More games" view, in which the player chooses a mini-game and one of its levels. */
@component('MoreGamesView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Panel)
@MVC.transition(MVC.DefaultTransition)
export class MoreGamesView extends Pop<MoreGamesParam | null> {
  @field([Toggle]) tabs: Toggle[] = [];
  /** The scrolling list of tabs. */
  @field(ScrollView) modes!: ScrollView;
  @field(GridView) grid!: GridView<Readonly<MiniGameLvRow>>;
  @field(KnifeLadder) knife!: KnifeLadder;
  @field(Node) DiffSelect!: Node;
  @field(RichText) diffText!: RichText;

  protected override _viewBgm = SoundDefine.bgm_lobby;
  private mode = Mode.NONE;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.MoreGame_Refresh, this.refreshKnifePage, this);
    Notifier.changeListener(on, ListenID.Main_ResetView, this.showDifficulty, this);
  }

  override setInfo(): void {
    const { GameKnife, GameZombieDef } = Manager.vo.switchVo;
    const { pageIndex, selectTab, openState } = this.param ?? {};
    const hasKnife = GameKnife === 1;
    this.tabs[KNIFE_DUEL_TAB_INDEX].node.setActive(hasKnife);
    this.tabs[MODES_SHOWN_AS_TABS.indexOf(Mode.TIDEDEFEND)].node.setActive(GameZombieDef === 1);
    if (selectTab === KNIFE_DUEL_TAB_INDEX && hasKnife) {
      this.selectMode(Mode.THROWINGKNIFE);
      this.refreshKnifePage(openState);
    } else {
      this.selectMode(Number(pageIndex ?? Mode.PICKUPBULLETS));
    }
  }

  /** Called when a tab is selected. `mode` is the tab's `Game.Mode` as a string. */
  onTab(_toggle: Toggle, mode: string): void {
    this.onPageSelect(Number(mode));
  }

  onPageSelect(mode: Game.Mode): void {
    const isKnife = mode === Mode.THROWINGKNIFE;
    if (GAME_MODES[mode]?.menuPlacement) {
      this.knife.node.setActive(isKnife);
      this.grid.node.setActive(!isKnife);
      this.grid.loadData(isKnife ? [] : getVisibleLevels(mode));
      if (isKnife) this.knife.onPageShown();
    }
    this.mode = mode;
    this.showDifficulty();
  }

  /** Click handler. Opens the list of mini-games that have no tab. */
  openFurther(): void {
    UIManager.Open('ui/setting/MiniGameView');
  }

  private selectMode(mode: Game.Mode): void {
    const index = Math.max(MODES_SHOWN_AS_TABS.indexOf(mode), 0);
    this.tabs[index].check();
    // The list's length isn't known until the next frame.
    this.scheduleOnce(() =>
      this.modes.scrollToVerticalFraction(1 - index / (MODES_SHOWN_AS_TABS.length - 1)),
    );
    this.onPageSelect(mode);
  }

  private refreshKnifePage(step = LadderResult.None): void {
    this.knife.refreshKnifePage(step);
  }

  /** Shows the difficulty of the dragon levels, which can't be changed in this view. */
  private showDifficulty(): void {
    const isChosen = this.mode === Mode.CHAINS && !!Manager.vo.switchVo.diffSelect;
    this.DiffSelect.setActive(isChosen);
    const { Ease } = GameSeting.DiffType;
    const { name, colorStr } = GameSeting.getDiffDef(Manager.challenges?.selectDiffType ?? Ease);
    this.diffText.text = formatStr('<outline color=black width=3>当前难度:<color=%s>%s</c>', colorStr, name);
  }
}

function getVisibleLevels(type: Game.Mode): Readonly<MiniGameLvRow>[] {
  const { miniGameLv } = Manager.vo.switchVo;
  return Cfg.MiniGameLv.filter({ type })
    .filter(({ id }) => !miniGameLv.includes(id))
    .sort((a, b) => (a.sortId ?? 0) - (b.sortId ?? 0));
}

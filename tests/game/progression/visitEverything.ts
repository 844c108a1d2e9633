import { Button, type Node } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { MoreGames } from '#game/module/moreGames/MoreGames';
import { startLevel } from '#game/module/moreGames/startLevel';
import { leaveLevel, waitForLevelStart } from '../miniGames/miniGameFixtures';

/**
 * Buttons that earn, spend or change something, or that start a level. Each button is identified by its click handler
 * and the handler's argument, or by the name of its node if it has no handler.
 */
const SKIPPED_BUTTONS = new Set([
  'adGet',
  'box',
  'costGet',
  'costOnclick',
  'entry',
  'onBtn Get',
  'onClickOpenGame',
  'onGet',
  'openGame',
  'shake',
  'Sign 0',
  'upgrade',
]);

/** The parts of a touch event that buttons use. */
const TAP = { isTap: true, stopPropagation() {} };

/**
 * Visits everything that the player can reach without earning or spending anything: all mini-games, the pages of the
 * lobby, and the views that their buttons open. Calls `onVisited` after each step.
 */
export async function visitEverything(game: HeadlessGame, onVisited: (place: string) => void): Promise<void> {
  // The gift for recommended players opens by itself, and would pause the levels.
  UIManager.Close('ui/setting/RecommendCodeView');
  for (const { folder } of Object.values(GAME_MODES)) await modeCodeLoader.load(folder);
  const levels = Cfg.MiniGameLv.getArray().filter((row) => MoreGames.isUnlocked(row));
  for (const row of new Map(levels.map((level) => [level.name, level])).values()) {
    void startLevel(row);
    await waitForLevelStart(game);
    await leaveLevel(game);
    onVisited(`mini-game level ${row.id}`);
  }

  // All other fights cost energy, and spending it counts as progress. Make them so expensive that they don't start.
  Manager.vo.switchVo.fightStamina = Number.MAX_SAFE_INTEGER;
  const menu = Notifier.call(CallID.M20_GetMenuView)!;
  const visitedSteps = new Set<string>();
  const showTab = async (tab: number): Promise<void> => {
    menu.showTab(tab);
    await game.runSeconds(0.5);
    onVisited(`${menu.curmenu} page`);
  };
  const tapButtons = async (root: Node, place: string, tab: number): Promise<void> => {
    for (const { node, clickEvents } of root.getComponentsInChildren(Button)) {
      const { handler = node.name, customEventData = '' } = clickEvents.at(0) ?? {};
      const button = `${handler} ${customEventData}`.trim();
      const step = `${place}, button ${button}`;
      if (!node.activeInHierarchy || SKIPPED_BUTTONS.has(button) || visitedSteps.has(step)) continue;
      visitedSteps.add(step);
      const openPaths = new Set(UIManager.views.keys());
      for (const type of ['touchstart', 'touchend']) node.emit(type, TAP);
      await game.runUntilIdle();
      await game.runSeconds(0.5);
      onVisited(step);
      for (const path of [...UIManager.views.keys()].filter((view) => !openPaths.has(view))) {
        const view = UIManager.getView(path);
        if (view) await tapButtons(view.node, path, tab);
        UIManager.Close(path);
        await game.runSeconds(0.5);
      }
      menu.showTab(tab);
    }
  };
  const tabs = [...menu.toggleContainer.toggleItems.keys()];
  // Create all pages first. Otherwise, a page that a button opens would be treated as a pop-up and closed.
  for (const tab of tabs) await showTab(tab);
  for (const tab of tabs) {
    await showTab(tab);
    await tapButtons(menu.node, menu.curmenu, tab);
  }
}

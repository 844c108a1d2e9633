import {
  Button,
  component,
  director,
  instantiate,
  Label,
  Node,
  Prefab,
  type RenderComponent,
  RichText,
  Sprite,
  Tween,
  tween,
} from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import { GridView } from '#game/component/gridview/GridView';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { LanguageFun } from '#game/language/LanguageFun';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ScrollArea } from '#kit';

/**
 * Functions that the tests call in the running game. They are bundled with the game, so they use the same module
 * instances.
 */

/** Simulates this many seconds of the game without waiting for the real clock. */
export function simulateSeconds(seconds: number): void {
  for (let frame = 0; frame < seconds * 60; frame++) director.step(1 / 60);
}

const { Panel, SubPopup, Tips, Guide } = MVC.eUILayer;
const ALERT_VIEW_PATHS = ['ui/common/alert/CommonAlert', 'ui/common/alert/SelectAlert'];

/** Shows all types of alerts and tips at the same time. */
export function showAllAlertTypes(message: string, language: string): void {
  void LanguageFun.init(language);
  void AlertManager.showNormalTips(message, { delayTime: 9, pos: { x: 0, y: 450 } });
  void AlertManager.showNormalTipsOnce(message, null, 9);
  AlertManager.showCommonAlert({ desc: message });
  AlertManager.showSelectAlert({ desc: message, icon: 'img/icon/c2', hasIgnore: true, isVideo: true });
}

export function closeAlerts(): void {
  for (const path of ALERT_VIEW_PATHS) UIManager.Close(path);
  simulateSeconds(20);
}

/** Returns the texts that are visible in alerts and tips, from the lowest UI layer to the topmost. */
export const getVisibleTexts = (): string[] =>
  findVisibleLabels().map(({ string }) => string.replace(/<[^>]*>/g, ''));

/** Returns the texts that extend beyond the picture behind them, or beyond the screen. */
export const findOverflowingTexts = (): string[] =>
  findVisibleLabels()
    .filter(
      ({ node }) =>
        !isInside(getEdgesForInsideCheck(node), getEdgesForInsideCheck(findBackgroundBehind(node))),
    )
    .map(({ string }) => string);

function findVisibleLabels(): (RenderComponent & { string: string })[] {
  return [SubPopup, Tips, Guide]
    .map((layer) => UIManager.layerRoots(layer))
    .flatMap((root) => [...root.getComponentsInChildren(Label), ...root.getComponentsInChildren(RichText)])
    .filter(({ node, string }) => node.activeInHierarchy && string !== '');
}

/**
 * Returns the nearest ancestor that displays a picture, or else the text's UI layer, which is as large as the screen.
 */
function findBackgroundBehind({ parent }: Node): Node {
  return parent!.getComponent(Sprite) || parent!.parent!.name === '_UIRoot'
    ? parent!
    : findBackgroundBehind(parent!);
}

/**
 * Returns the left, bottom, right and top edge of a node on the screen. The last two are negated, so that all four
 * values increase towards the inside of the box.
 */
function getEdgesForInsideCheck(node: Node): number[] {
  const { width, height, anchorX, anchorY } = node;
  const lowerLeft = node.localToWorld({ x: -anchorX * width, y: -anchorY * height });
  const upperRight = node.localToWorld({ x: (1 - anchorX) * width, y: (1 - anchorY) * height });
  return [lowerLeft.x, lowerLeft.y, -upperRight.x, -upperRight.y];
}

const isInside = (inner: number[], outer: number[]): boolean =>
  inner.every((edge, i) => edge >= outer[i] - 1);

@component('NumberCell')
class NumberCell extends GridViewCell<number> {
  static clickCount = 0;

  override onRefresh(data: number): void {
    this.getComponent(Label)!.string = data;
  }

  press(): void {
    NumberCell.clickCount++;
  }
}

const createPrefab = (name: string, source: PrefabElement) => new Prefab(compilePrefab(name, source));
let gridView: GridView<number>;

/** Opens a list of 500 × 600 in the middle of the screen. Each row has five cells of 100 × 100. */
export function openScrollingList(length: number): void {
  const grid = <GridView scrollview="list" key_count={5} />;
  const node = instantiate(
    createPrefab('list', <ScrollArea name="list" size={[500, 600]} extraComponents={grid} />),
  );
  node.parent = UIManager.layerRoots(Panel);
  gridView = node.getComponent(GridView)! as GridView<number>;
  gridView.templete = createPrefab(
    'cell',
    <node name="cell" size={[100, 100]}>
      <Label />
      <NumberCell />
      <Button clickEvents={[{ handler: 'press' }]} />
    </node>,
  );
  gridView.loadData(Array.from({ length }, (_, i) => i));
}

/**
 * Returns the scroll offset, the numbers in the visible cells in reading order, the number of cells that were created,
 * and the number of clicks on them.
 */
export function getListState(): { scrolled: number; numbers: number[]; cells: number; clicks: number } {
  const { content } = gridView;
  const visibleCells = content.children.filter(({ active }) => active).sort((a, b) => b.y - a.y || a.x - b.x);
  return {
    scrolled: content.y,
    numbers: visibleCells.map((cell) => Number(cell.getComponent(Label)!.string)),
    cells: content.childCount,
    clicks: NumberCell.clickCount,
  };
}

/**
 * Animates a fighter and a menu to x = 100. Returns their x positions while the fight is paused and after it has
 * resumed.
 */
export function recordPausedAndResumedTweens(): Record<'paused' | 'resumed', number[]> {
  const fighter = new Node('fighter');
  const menu = new Node('menu');
  Game.tween(fighter).to(1, { x: 100 }).start();
  tween(menu).to(1, { x: 100 }).start();
  Tween.pauseByTag(GameSeting.TweenType.Game);
  simulateSeconds(2);
  const paused = [fighter.x, menu.x];
  Tween.resumeByTag(GameSeting.TweenType.Game);
  simulateSeconds(2);
  return { paused, resumed: [fighter.x, menu.x] };
}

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
import { Scroll } from '#kit';

/** What the tests do within the running game: its modules are the game's own instances. */

/** Game time goes by at once. */
export function pass(seconds: number): void {
  for (let frame = 0; frame < seconds * 60; frame++) director.step(1 / 60);
}

// ── Alerts and tips

const { Panel, SubPopup, Tips, Guide } = MVC.eUILayer;
const ALERTS = ['ui/common/alert/CommonAlert', 'ui/common/alert/SelectAlert'];

/** Every kind of message at the same time. */
export function say(message: string, language: string): void {
  void LanguageFun.init(language);
  void AlertManager.showNormalTips(message, { delayTime: 9, pos: { x: 0, y: 450 } });
  void AlertManager.showNormalTipsOnce(message, null, 9);
  AlertManager.showCommonAlert({ desc: message });
  AlertManager.showSelectAlert({ desc: message, icon: 'img/icon/c2', hasIgnore: true, isVideo: true });
}

export function clear(): void {
  for (const path of ALERTS) UIManager.Close(path);
  pass(20);
}

/** What the player reads, from the lowest to the uppermost. */
export const texts = (): string[] => shownTexts().map(({ string }) => string.replace(/<[^>]*>/g, ''));

/** The texts that leave the picture on which they stand, or the screen. */
export const misplaced = (): string[] =>
  shownTexts()
    .filter(({ node }) => !isInside(boxOf(node), boxOf(groundOf(node))))
    .map(({ string }) => string);

function shownTexts(): (RenderComponent & { string: string })[] {
  return [SubPopup, Tips, Guide]
    .map((layer) => UIManager.layerRoots(layer))
    .flatMap((root) => [...root.getComponentsInChildren(Label), ...root.getComponentsInChildren(RichText)])
    .filter(({ node, string }) => node.activeInHierarchy && string !== '');
}

/** The picture behind a text; a layer is as large as the screen. */
function groundOf({ parent }: Node): Node {
  return parent!.getComponent(Sprite) || parent!.parent!.name === '_UIRoot' ? parent! : groundOf(parent!);
}

/** Left, bottom, right and top on the screen; the last two negative, so that all grow towards the inside. */
function boxOf(node: Node): number[] {
  const { width, height, anchorX, anchorY } = node;
  const low = node.toWorld({ x: -anchorX * width, y: -anchorY * height });
  const high = node.toWorld({ x: (1 - anchorX) * width, y: (1 - anchorY) * height });
  return [low.x, low.y, -high.x, -high.y];
}

const isInside = (inner: number[], outer: number[]): boolean =>
  inner.every((side, i) => side >= outer[i] - 1);

// ── A long list

@component('NumberCell')
class NumberCell extends GridViewCell<number> {
  static clicks = 0;

  override onRefresh(data: number): void {
    this.getComponent(Label)!.string = data;
  }

  press(): void {
    NumberCell.clicks++;
  }
}

const prefab = (name: string, source: PrefabElement) => new Prefab(compilePrefab(name, source));
let list: GridView<number>;

/** In the middle of the screen: a window 600 high on rows of five cells, each 100 high. */
export function openList(length: number): void {
  const grid = <GridView scrollview="list" key_count={5} />;
  const node = instantiate(prefab('list', <Scroll name="list" size={[500, 600]} parts={grid} />));
  node.parent = UIManager.layerRoots(Panel);
  list = node.getComponent(GridView)! as GridView<number>;
  list.templete = prefab(
    'cell',
    <node name="cell" size={[100, 100]}>
      <Label />
      <NumberCell />
      <Button clickEvents={[{ handler: 'press' }]} />
    </node>,
  );
  list.loadData(Array.from({ length }, (_, i) => i));
}

/** How far it is scrolled, what its cells say in reading order, how many were made, how many heard a click. */
export function listState(): { scrolled: number; numbers: number[]; cells: number; clicks: number } {
  const { content } = list;
  const shown = content.children.filter(({ active }) => active).sort((a, b) => b.y - a.y || a.x - b.x);
  return {
    scrolled: content.y,
    numbers: shown.map((cell) => Number(cell.getComponent(Label)!.string)),
    cells: content.childrenCount,
    clicks: NumberCell.clicks,
  };
}

// ── The pause

/** Where a fighter and a menu, both on their way to 100, are after a pause and after the fight went on. */
export function pauseFight(): Record<'paused' | 'resumed', number[]> {
  const fighter = new Node('fighter');
  const menu = new Node('menu');
  Game.tween(fighter).to(1, { x: 100 }).start();
  tween(menu).to(1, { x: 100 }).start();
  Tween.pauseByTag(GameSeting.TweenType.Game);
  pass(2);
  const paused = [fighter.x, menu.x];
  Tween.resumeByTag(GameSeting.TweenType.Game);
  pass(2);
  return { paused, resumed: [fighter.x, menu.x] };
}

import { Component, component, EditBox, field, log, Node, type Point, platform } from '#engine';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import {
  createSpiralRoute,
  isSpiralRoute,
  parseRoutes,
  type Route,
} from '#game/module/fight/entity/dragon/routes';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';
import { MCDragon } from '../game/MCDragon';
import { ChainsTestItem, type PathEditor } from './ChainsTestItem';
import type { M33_FightUIView } from './M33_FightUIView';

const EDITOR_ZOOM = 0.7;
/** Distance between the handles of an existing path. */
const PATH_HANDLE_SPACING = 200;

/**
 * A tool for level designers. It displays the dragons' paths, lets the designer drag them, and exports them in the
 * format of the `path` column.
 */
@component('M33_TestBox')
export class M33_TestBox extends Component implements PathEditor {
  @field(EditBox) EidtBox!: EditBox;
  @field(Node) handle!: Node;

  chainsTestItem: ChainsTestItem[] = [];
  selected: ChainsTestItem | null = null;

  private get game(): Game.World {
    return Game.mgr!;
  }

  private get dragons(): MCDragon[] {
    return this.game.chainsList.filter((dragon) => dragon instanceof MCDragon);
  }

  override onLoad(): void {
    this.EidtBox.string = this.dragons[0]?.pathData.path ?? '';
    this.loadList();
    this.open(true);
  }

  /** Opens or closes the editor. While it is open, the fight is paused and ignores touches. */
  open(on: boolean): void {
    const { gameCamera, cameraZoomRatio, uiView } = this.game;
    this.node.active = on;
    gameCamera.setZoomRatio(on ? EDITOR_ZOOM : cameraZoomRatio, 0.3);
    (uiView as M33_FightUIView | null)?.changeToch(!on);
    if (on) pauseFight(this);
    else endFightPause(this);
  }

  /** Displays the paths of the dragons that are on the field. */
  loadList(): void {
    this.show(
      this.dragons.map(({ pathList }) =>
        Intersection.insertPointsAtFixedDistance(pathList, PATH_HANDLE_SPACING),
      ),
    );
  }

  select(path: ChainsTestItem): void {
    this.selected = path;
    for (const each of this.chainsTestItem) each.isSelected = each === path;
    path.isSelected = true;
  }

  /** Click handler of the buttons. */
  onBtn(_event: unknown, name: string): void {
    const { selected, chainsTestItem } = this;
    if (name === 'Close') this.open(false);
    if (name === 'AddPoint') selected?.addPoint();
    if (name === 'SubPoint') selected?.removeLastHandle();
    if (name === 'Export') this.exportPaths();
    if (name === 'Reset') this.showPathsFromEditBox();
    if (name === 'AddNewChains') chainsTestItem.push(new ChainsTestItem(this, chainsTestItem.length));
    this.selected?.arrangePoint();
  }

  private show(paths: Point[][]): void {
    for (const item of this.chainsTestItem) item.unuse();
    this.selected = null;
    this.chainsTestItem = [];
    paths.forEach((points, i) => {
      this.chainsTestItem.push(new ChainsTestItem(this, i, points));
    });
  }

  /** Displays the paths from the edit box. If the edit box is empty, displays the dragons' paths. */
  private showPathsFromEditBox(): void {
    const text = this.EidtBox.string;
    if (!text) {
      this.loadList();
      return;
    }
    try {
      this.show(parseRoutes(text).map((route) => this.getRoutePoints(route)));
    } catch (error) {
      log.error('输入错误:', error);
    }
  }

  private getRoutePoints(route: Route): Point[] {
    const { offsetY } = this.game;
    const points = isSpiralRoute(route)
      ? Intersection.insertPointsAtFixedDistance(createSpiralRoute(route), PATH_HANDLE_SPACING)
      : route;
    return points.map(({ x, y }) => {
      if (!Number.isFinite(x) || !Number.isFinite(y)) throw new Error('Each point needs numbers for x and y');
      return { x, y: y + offsetY };
    });
  }

  private exportPaths(): void {
    const { offsetY } = this.game;
    const paths = this.chainsTestItem.map(({ pathHandlePositions }) =>
      pathHandlePositions.map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y - offsetY) })),
    );
    const text = JSON.stringify(paths);
    this.EidtBox.string = text;
    log.info('输出路径记录:', text);
    void platform.copyText(text);
  }
}

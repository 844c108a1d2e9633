import { Component, component, EditBox, field, host, log, Node, type Point } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { coil, isGenerated, type Route, readRoutes } from '#game/module/fight/entity/dragon/routes';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';
import { MCDragon } from '../game/MCDragon';
import { ChainsTestItem, type PathEditor } from './ChainsTestItem';
import type { M33_FightUIView } from './M33_FightUIView';

const ZOOM = 0.7;
/** Between two handles of a path that was laid out. */
const STRIDE = 200;

/** For whoever lays out levels: shows the dragons' paths, lets him drag them, and writes them as a level's `path`. */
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
    return this.game.chainsList.filter((one) => one instanceof MCDragon);
  }

  override onLoad(): void {
    this.EidtBox.string = this.dragons[0]?.pathData.path ?? '';
    this.loadList();
    this.open(true);
  }

  /** The fight stands still and takes no touches meanwhile. */
  open(on: boolean): void {
    const { gameCamera, cameraZoomRatio, uiView } = this.game;
    this.node.active = on;
    gameCamera.setZoomRatio(on ? ZOOM : cameraZoomRatio, 0.3);
    (uiView as M33_FightUIView | null)?.changeToch(!on);
    Notifier.send(ListenID.Fight_SetPause, on);
  }

  /** The paths on which dragons crawl now. */
  loadList(): void {
    this.show(this.dragons.map(({ pathList }) => Intersection.insertPointsAtFixedDistance(pathList, STRIDE)));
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
    if (name === 'SubPoint') selected?.removePoint();
    if (name === 'Export') this.export();
    if (name === 'Reset') this.read();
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

  /** Shows what stands in the edit box; without a text, the paths of the dragons. */
  private read(): void {
    const text = this.EidtBox.string;
    if (!text) {
      this.loadList();
      return;
    }
    try {
      this.show(readRoutes(text).map((route) => this.pointsOf(route)));
    } catch (error) {
      log.error('输入错误:', error);
    }
  }

  private pointsOf(route: Route): Point[] {
    const { offsetY } = this.game;
    const points = isGenerated(route) ? Intersection.insertPointsAtFixedDistance(coil(route), STRIDE) : route;
    return points.map(({ x, y }) => {
      if (!Number.isFinite(x) || !Number.isFinite(y)) throw new Error('A point needs x and y');
      return { x, y: y + offsetY };
    });
  }

  private export(): void {
    const { offsetY } = this.game;
    const paths = this.chainsTestItem.map(({ handles }) =>
      handles.map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y - offsetY) })),
    );
    const text = JSON.stringify(paths);
    this.EidtBox.string = text;
    log.info('输出路径记录:', text);
    void host.copyText(text);
  }
}

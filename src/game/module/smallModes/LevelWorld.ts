import { log, type Node, type Point, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MODES } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import { CompManager } from '#game/module/fight/util/CompManager';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { FrontLine } from './FrontLine';
import { type MapObject, TileMap } from './TileMap';

export interface LevelParam {
  /** A `MiniGameLv` row. */
  id?: number;
  /** The host's link asked for it: a taste of the game, with nothing behind it. */
  isTryPaly?: boolean;
}

/** Half of the field, which is as wide as the narrowest screen, and the share of it in which things appear. */
export const HALF_WIDTH = 375;
const INNER = 0.8;
const BLAST = 'bones/skill/fx_sdq_explosion2';

/**
 * The fight of one level of a small mode: its map, its hero, and a camera at rest. It begins when `setUp` has answered;
 * a level that can't be laid out leads back to the lobby with a tip.
 */
export abstract class LevelWorld extends FightWorld {
  miniGameCfg!: Readonly<MiniGameLvRow>;
  /** Of a map that says who stands where. */
  myTiledMap: TileMap | null = null;
  /** Why the player lost, in modes that know several reasons. */
  lostBy = '';
  override cameraZoomRatio = 1;
  protected override readonly lastMoments = 0.5;
  /** Where a level is fought that names no map. */
  protected readonly usualMap: string | undefined = undefined;
  /** What the fight collects; never stored. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'SmallMode');
  /** Rigid bodies stand still with the fight. */
  protected readonly hasBodies: boolean = false;
  /** Of a level that is lost when an enemy gets through. */
  protected front: FrontLine | null = null;
  private hero: OrganismBase | null = null;

  constructor(readonly passParam: LevelParam) {
    super();
  }

  override get mainRole(): OrganismBase | null {
    return this.hero;
  }

  /** The camera doesn't follow him. */
  override set mainRole(hero: OrganismBase | null) {
    this.hero = hero;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onEnd, this);
  }

  /** Where the camera rests. */
  protected get outlook(): Vec2 {
    return Vec2.ZERO;
  }

  /** Lays out what the map holds and brings the hero. */
  protected abstract setUp(map: Node): Promise<unknown>;

  override loadMap(gameNode: Node, done: () => void): void {
    const level = Cfg.MiniGameLv.get(this.passParam.id ?? 0);
    const map = level?.lvPrefab ?? this.usualMap;
    if (!level || !map) {
      log.error(`There is no level ${this.passParam.id}`);
      this.leadBack();
      return;
    }
    this.miniGameCfg = level;
    this.bindLayers(gameNode);
    this.gameCamera.setZoomRatio(this.cameraZoomRatio, 0);
    this.gameCamera.setMoveLimt();
    this.gameCamera.lookPos.set(this.outlook);
    this.gameCamera.setPosition(this.outlook);
    const half = (HALF_WIDTH / this.cameraZoomRatio) * INNER;
    this.scenceSize = [-half, half, 0, 0];
    this.arrive(map, done).catch((error) => {
      log.error(`Level ${level.id} can't be laid out`, error);
      if (Game.mgr === this) this.leadBack();
    });
  }

  /** `path`: what the level's row names. Null when nobody waits for it any more. */
  protected async bringMap(path: string): Promise<Node | null> {
    const map = await UIManager.loadPage(path, () => Game.mgr === this);
    return map && Manager.loader.instantiate(map);
  }

  private async arrive(path: string, done: () => void): Promise<void> {
    const map = await this.bringMap(path);
    if (!map || Game.mgr !== this) return void map?.destroy();
    map.parent = this._mapNode;
    map.zIndex = -1;
    this.myTiledMap = map.getComponentInChildren(TileMap);
    await this.setUp(map);
    if (Game.mgr !== this) return;
    done();
    this.sendEvent('Start');
  }

  /** Where somebody stands whom the map names. */
  getObjPos(object: MapObject): Vec2 {
    return this.myTiledMap!.getObjPos(object);
  }

  /** Brings the mode's hero to his place. `roleId`: another one than the level names. */
  protected bringHero<T extends OrganismBase & { setRole(roleId?: number): void }>(
    type: new () => T,
    { x, y }: Point,
    roleId?: number,
  ): Promise<T> {
    const setUp = (node: Node): T => {
      const hero = node.getComponent(type)!;
      node.parent = this._topEffectNode;
      node.setPosition(x, y);
      hero.init();
      hero.setRole(roleId);
      CompManager.Instance.registerComp(hero);
      this.mainRole = hero;
      return hero;
    };
    return spawnNode(this, MODES[Game.getCutMode()]!.hero!, setUp, () => this.leadBack());
  }

  /** Who sends the level's monsters. */
  protected addSpawner<S extends BronMonsterManger>(type: new () => S): S {
    const spawner = this.gameNode.getORaddComponent(type);
    this.bronMonsterMgr = spawner;
    spawner.init();
    return spawner;
  }

  /** Moves the hero sideways by so much of the screen, but not off the field. */
  drag(by: number): void {
    if (!this.hero?.isActive) return;
    const zoom = this.gameCamera.cutZoomRatio;
    const edge = HALF_WIDTH / zoom;
    const { x, y } = this.hero.node;
    this.hero.setPosition({ x: GameUtil.clampf(x + by / zoom, -edge, edge), y });
  }

  /** What decides the level is seen and heard. */
  showBlast({ x, y }: Point, scale = 2): void {
    void this.showEffectByPath(BLAST, { nodeAttr: { x, y, scale }, delayRemove: 0.8 });
    Manager.audio.playAudio(SoundDefine.sfx_skill_blast);
  }

  /** Whoever falls is heard, too. */
  override showEntityDieEffect(
    ...how: Parameters<FightWorld['showEntityDieEffect']>
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    return super.showEntityDieEffect(...how);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.gameState === Game.State.START) this.front?.update(dt);
  }

  protected onEnd(isWon = false): void {
    if (!isWon) this.front?.showBreach();
  }

  override gamePause(paused: boolean): void {
    super.gamePause(paused);
    if (this.hasBodies) Manager.setPhysics(!paused);
  }
}

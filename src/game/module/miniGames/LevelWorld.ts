import { log, type Node, type Point, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { GAME_MODES } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import type { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { DefenseLine } from './DefenseLine';
import { type MapObject, TileMap } from './TileMap';

export interface LevelParam {
  /** ID of the level's row in the `MiniGameLv` table. */
  id?: number;
  /** Whether the level is a trial, which the player opened through a link on the platform. */
  isTryPaly?: boolean;
}

/** Half the width of the field. The field is as wide as the narrowest screen. */
export const HALF_FIELD_WIDTH = 375;
/** Fraction of the field's width in which monsters appear. */
const RELATIVE_SPAWN_AREA_WIDTH = 0.8;
/**
 * After this number of seconds, the player returns to the lobby if the level's map or HUD still hasn't loaded. Until
 * then, there is nothing to tap.
 */
const MAX_SECONDS_WITHOUT_HUD = 30;
const EXPLOSION_EFFECT_PATH = 'bones/skill/fx_sdq_explosion2';

/**
 * The world of a mini-game level. It has a map, a hero and a fixed camera. The fight starts when `setUp` has finished.
 * If the level can't be set up, the player returns to the lobby and sees a message.
 */
export abstract class LevelWorld extends FightWorld {
  miniGameCfg!: Readonly<MiniGameLvRow>;
  /** Defines where entities are placed. Null if the map doesn't contain this information. */
  myTiledMap: TileMap | null = null;
  /** Reason for the defeat, in modes with several possible reasons. */
  defeatReason = '';
  override cameraZoomRatio = 1;
  protected override readonly gameEndDelaySeconds = 0.5;
  /** Path of the map for levels that don't define a map. */
  protected readonly defaultMapPath: string | undefined = undefined;
  /** Goods collected during the fight. They are never saved. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'SmallMode');
  /** Whether the mode has rigid bodies that have to be paused together with the fight. */
  protected readonly hasRigidBodies: boolean = false;
  /** The line that no enemy may cross, or null if the level has no such line. */
  protected defenseLine: DefenseLine | null = null;
  private hero: OrganismBase | null = null;

  constructor(readonly passParam: LevelParam) {
    super();
  }

  override get mainRole(): OrganismBase | null {
    return this.hero;
  }

  /** Sets the hero. The camera doesn't follow him. */
  override set mainRole(hero: OrganismBase | null) {
    this.hero = hero;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onLevelEnd, this);
  }

  protected get cameraPosition(): Vec2 {
    return Vec2.ZERO;
  }

  /** The layer of the hero. By default, he is drawn above all other fighters. */
  protected get heroLayer(): Node {
    return this._topEffectNode;
  }

  /** Sets up the contents of the map, and creates the hero. */
  protected abstract setUp(map: Node): Promise<unknown>;

  override loadMap(gameNode: Node, done: () => void): void {
    const level = Cfg.MiniGameLv.get(this.passParam.id ?? 0);
    const map = level?.lvPrefab ?? this.defaultMapPath;
    if (!level || !map) {
      log.error(`There is no level ${this.passParam.id}`);
      this.returnToLobbyWithError();
      return;
    }
    this.miniGameCfg = level;
    this.setUpLayers(gameNode);
    this.gameCamera.setZoomRatio(this.cameraZoomRatio, 0);
    this.gameCamera.setMoveLimt();
    this.resetCamera();
    const halfWidth = (HALF_FIELD_WIDTH / this.cameraZoomRatio) * RELATIVE_SPAWN_AREA_WIDTH;
    this.scenceSize = [-halfWidth, halfWidth, 0, 0];
    this.openLevel(map, done).catch((error) => {
      log.error(`Level ${level.id} could not be set up`, error);
      if (Game.mgr === this) this.returnToLobbyWithError();
    });
    Time.delay(MAX_SECONDS_WITHOUT_HUD, () => {
      if (Game.mgr === this && !this.uiView) this.returnToLobbyWithError();
    });
  }

  protected resetCamera(): void {
    this.gameCamera.lookPos.set(this.cameraPosition);
    this.gameCamera.setPosition(this.cameraPosition);
  }

  /** Loads the level's map. Resolves to null if the fight has ended in the meantime. */
  protected async loadLevelMap(path: string): Promise<Node | null> {
    const map = await UIManager.loadPrefabWithRetries(path, () => Game.mgr === this);
    return map && Manager.loader.instantiate(map);
  }

  private async openLevel(path: string, done: () => void): Promise<void> {
    const map = await this.loadLevelMap(path);
    if (!map || Game.mgr !== this) return void map?.destroy();
    map.parent = this._mapNode;
    map.zIndex = -1;
    this.myTiledMap = map.getComponentInChildren(TileMap);
    await this.setUp(map);
    if (Game.mgr !== this) return;
    done();
    this.sendEvent('Start');
  }

  /** Returns the position of the entity that belongs to this map object. */
  getObjPos(object: MapObject): Vec2 {
    return this.myTiledMap!.getObjPos(object);
  }

  /**
   * Creates the mode's hero at the given position. If `roleId` is given, it replaces the hero that the level defines.
   */
  protected spawnHero<T extends OrganismBase & { setRole(roleId?: number): void }>(
    type: new () => T,
    { x, y }: Point,
    roleId?: number,
  ): Promise<T> {
    const setUp = (node: Node): T => {
      const hero = node.getComponent(type)!;
      node.parent = this.heroLayer;
      node.setPosition(x, y);
      hero.init();
      hero.setRole(roleId);
      CompManager.Instance.registerComp(hero);
      this.mainRole = hero;
      return hero;
    };
    return spawnNode(this, GAME_MODES[Game.getCutMode()]!.heroPrefabPath!, setUp, () =>
      this.returnToLobbyWithError(),
    );
  }

  /** Adds the component that spawns the level's monsters. */
  protected addSpawner<S extends BronMonsterManger>(type: new () => S): S {
    const spawner = this.gameNode.getORaddComponent(type);
    this.bronMonsterMgr = spawner;
    spawner.init();
    return spawner;
  }

  /** Moves the hero sideways by a distance on the screen, but not beyond the edges of the field. */
  handleDrag(distance: number): void {
    if (!this.hero?.isActive) return;
    const zoom = this.gameCamera.cutZoomRatio;
    const maxX = HALF_FIELD_WIDTH / zoom;
    const { x, y } = this.hero.node;
    this.hero.setPosition({ x: GameUtil.clampf(x + distance / zoom, -maxX, maxX), y });
  }

  /** Shows an explosion and plays its sound, for example where the fight was decided. */
  showExplosion({ x, y }: Point, scale = 2): void {
    void this.showEffectByPath(EXPLOSION_EFFECT_PATH, { nodeAttr: { x, y, scale }, delayRemove: 0.8 });
    Manager.audio.playAudio(SoundDefine.sfx_skill_blast);
  }

  /** Plays a sound in addition to the effect. */
  override showEntityDieEffect(
    ...args: Parameters<FightWorld['showEntityDieEffect']>
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    return super.showEntityDieEffect(...args);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.gameState === Game.State.START) this.defenseLine?.update(dt);
  }

  protected onLevelEnd(isWon = false): void {
    if (!isWon) this.defenseLine?.showBreachExplosion();
  }

  override gamePause(paused: boolean): void {
    super.gamePause(paused);
    if (this.hasRigidBodies) Manager.setPhysics(!paused);
  }
}

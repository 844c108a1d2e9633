/*
 * Keeps one weather row active for a fight and applies it in two ways: as layers of particles,
 * ground, mask and skeleton animation, and as buffs and skills on this entity. `init` builds the
 * overlays and switches to the default weather; later round events may draw another one by weight.
 * Each switch records the new ID first, then starts the four layers in parallel. The layers load
 * asynchronously and compare their row with that ID before they show anything, so a late asset of
 * an earlier weather is dropped.
 */
import { component, log, Node, SizeMode, Skeleton, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { WeatherRow } from '#game/config/WeatherCfg';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';
import { GameUtil } from '#game/util/GameUtil';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { OrganismBase } from './OrganismBase';

/** The weather at the start of every fight. */
const DEFAULT_WEATHER_ID = 1;
const GROUND_FADE_SECONDS = 2;
const OVERLAY_FADE_SECONDS = 1;

/**
 * The weather, which may change at the start of a wave. It determines the ground, the light and the rain, and affects
 * the fighters with its own buffs and skills.
 */
@component('Weather')
export class Weather extends OrganismBase {
  /**
   * Candidates for the random draw, where `w` is the weight. Rebuilt by `resetConfig`.
   */
  curWeatherList: { id: number; w: number }[] = [];
  effctNode!: Node;
  effectMask!: Sprite;
  effectSke!: Skeleton;
  /**
   * ID of the active row, or null before the first switch. Layers that are still loading compare
   * themselves with it.
   */
  private current: number | null = null;

  get roundNum(): number {
    return this.game?.bronMonsterMgr?.batchNum ?? 1;
  }

  private get map(): Node {
    return this.game!._mapNode.getChildByName('map')!;
  }

  override init(): void {
    super.init();
    this.entityType = EntityType.Neutrality;
    this.campType = CampType.One;
    const heroAtk = this.game!.mainRole?.property?.base.atk ?? 0;
    // The attack is computed once here, so later changes to the hero's attack don't reach it. A
    // hero with 150 gives 300, and a missing hero gives 0.
    this.property = new Property.Vo(this, { hp: 99_999_999, atk: 2 * heroAtk, atkArea: 1, Picking: 100 });
    this.initHp();
    this.resetConfig();
    const { height } = GameUtil.getDesignSize;
    this.effctNode = this.node.getORaddChildByName('effctNode').setAttribute({ y: height / 2 });
    this.effectMask = this.createOverlayNode('effectMask').addComponent(Sprite);
    this.effectMask.sizeMode = SizeMode.CUSTOM;
    const overlay = this.createOverlayNode('effectSke').setAttribute({ scale: 1.2, y: height / 2 });
    this.effectSke = overlay.addComponent(Skeleton);
    // Must come after the overlays are created, because the switch clears the mask and the
    // skeleton immediately.
    this.switchWeather(DEFAULT_WEATHER_ID);
  }

  /** Creates a node that covers the whole map and is drawn above the fighters. */
  private createOverlayNode(name: string): Node {
    const node = new Node(name);
    node.parent = this.game!._topEffectNode;
    node.setAnchorPoint(0.5, 0);
    node.setContentSize(this.map.width, this.map.height);
    return node;
  }

  override unuse(): void {
    // The overlays hang under the game's effect node, not under this entity's node, so they must
    // be removed here. The next `init` creates new ones.
    this.effectMask.node.destroy();
    this.effectSke.node.destroy();
    super.unuse();
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundTickStart, this, PriorLowest);
    Notifier.changeCall(on, CallID.Fight_GetWeatherID, this.getWeatherData, this);
  }

  getWeatherData(): Readonly<WeatherRow> | undefined {
    return this.current === null ? undefined : Cfg.Weather.get(this.current);
  }

  resetConfig(): void {
    const { weatherWegiht: pairs } = Manager.vo.switchVo;
    this.curWeatherList = [];
    // The setting is a flat list of ID and weight in turn: [1, 50, 2, 30] becomes two entries. An
    // ID without a weight at the end is ignored.
    for (let i = 0; i + 1 < pairs.length; i += 2) {
      this.curWeatherList.push({ id: pairs[i], w: pairs[i + 1] });
    }
  }

  onRoundTickStart(): void {
    const [isOn, first, interval] = Manager.vo.switchVo.weather;
    // With `first` = 3 and `interval` = 2, round number 2 gives 0 and 4 gives 2, so the weather
    // changes at 2, 4, 6 and so on.
    const wave = this.roundNum - (first - 1);
    if (isOn === 1 && wave >= 0 && wave % interval === 0) this.randomWeather();
    this.zudAtrConfig();
  }

  zudAtrConfig(): void {}

  /** Changes to a different weather, chosen at random by weight. */
  randomWeather(): void {
    // Leaving out the current weather guarantees a visible change. If it is the sole candidate, it
    // stays.
    const others = this.curWeatherList.filter(({ id }) => id !== this.current);
    if (others.length > 0) this.switchWeather(GameUtil.weightGetValue(others)!.id);
  }

  switchWeather(id: number): void {
    const row = Cfg.Weather.get(id);
    // An unknown ID leaves the previous weather fully in place.
    if (!row) return;
    // Must be set before the layers start, since they check it after loading.
    this.current = id;
    this.effctNode.destroyAllChildren();
    this.buffMgr?.clearBuff();
    this.skillMgr?.clearAll();
    const loadingLayers = [
      this.showParticles(row),
      this.showGround(row),
      this.showMask(row),
      this.showSkeletonAnimation(row),
    ];
    // Each layer handles its own failure, so one missing asset doesn't stop the others.
    for (const loadingLayer of loadingLayers)
      loadingLayer.catch((error) => log.error(`Failed to load the weather ${row.weather}`, error));
    // Buffs and skills apply at once, without waiting for the images.
    for (const buff of row.buff ?? []) this.addBuff(buff);
    for (const skill of row.skill ?? []) this.addSkill(skill);
  }

  /**
   * Whether this is still the current weather. While an asset was loading, the weather may have changed or the fight
   * may have ended.
   */
  private isCurrentWeather({ id }: WeatherRow): boolean {
    return this.isActive && this.current === id;
  }

  private async showParticles(row: WeatherRow): Promise<void> {
    if (!row.particle) return;
    const particles = await Manager.loader.loadPrefab(row.particle);
    if (this.isCurrentWeather(row)) particles.parent = this.effctNode;
    else particles.destroy();
  }

  private async showGround(row: WeatherRow): Promise<void> {
    const { map } = this;
    const frame = await Manager.loader.loadSpriteAsync(`img/map/${row.scene}`, this.game!.gameNode);
    if (!this.isCurrentWeather(row)) return;
    const next = new Node('efNode');
    next.parent = map;
    next.setAnchorPoint(0.5, 0);
    next.addComponent(Sprite).spriteFrame = frame;
    // The new ground starts transparent and fades in over the old one. After the fade, the map's
    // own sprite takes over the image and this temporary node goes.
    next.setAttribute({ zIndex: -1, opacity: 0, width: map.width, height: map.height });
    const replaceGround = (): void => {
      const ground = map.getComponent(Sprite);
      if (ground) ground.spriteFrame = frame;
      next.destroy();
    };
    Game.tween(next).to(GROUND_FADE_SECONDS, { opacity: 255 }).call(replaceGround).start();
  }

  private async showMask(row: WeatherRow): Promise<void> {
    const { effectMask } = this;
    // Cleared before the early return, so that the old mask disappears even if the new weather has
    // none or is still loading.
    effectMask.spriteFrame = null;
    if (!row.mask) return;
    const frame = await Manager.loader.loadSpriteAsync(`img/map/${row.mask}`, this.game!.gameNode);
    if (!this.isCurrentWeather(row)) return;
    effectMask.spriteFrame = frame;
    fadeIn(effectMask.node);
  }

  private async showSkeletonAnimation(row: WeatherRow): Promise<void> {
    const { effectSke } = this;
    effectSke.skeletonData = null;
    if (!row.sfx) return;
    const data = await Manager.loader.loadSpine(`bones/weather/${row.sfx}`, this.game!.gameNode);
    if (!this.isCurrentWeather(row)) return;
    effectSke.skeletonData = data;
    effectSke.setAnimation(0, 'more', true);
    fadeIn(effectSke.node);
  }
}

function fadeIn(node: Node): void {
  // The node may still be opaque from an earlier weather, so the fade has to start from 0
  // explicitly.
  node.opacity = 0;
  Game.tween(node).to(OVERLAY_FADE_SECONDS, { opacity: 255 }).start();
}

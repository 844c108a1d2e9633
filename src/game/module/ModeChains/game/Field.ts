import { Color, type Node, type Size, SizeMode, Sprite, SpriteType, tween, Vec2 } from '#engine';
import { MovingBGSprite } from '#game/component/MovingBG/MovingBGSprite';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from './ChainsWorld';
import { PassType } from './kinds';

/** The height for which paths and the hero's line were drawn. */
const DRAWN_HEIGHT = 1344;
const HALF_WIDTH = 375;
const HERO_LINE = -600;
/** The kinds of level in which the hero runs along that line. */
const LINED = [PassType.Forward, PassType.ForwardMoveExtend, PassType.Breakout];

/** The arena's ground runs past, in picture heights a second. */
const DRIFT = new Vec2(0, 0.06);

/** Where the hero stands on the ground of the long-drawn dragons, as a share of its height. */
const BELOW_HERO = 0.11;

/** An explosion may raise the line, for so many times. */
const RISE = 80;
const MOST_RISES = 5;
const RISE_SECONDS = 2;
/** The dragons' land, on maps that have one: its far end, what it leaves free above the hero, how far its edge covers it. */
const FAR_END = 2400;
const FREE_SPACE = 300;
const EDGE = 46;

/** Where things stand in a chapter. The field fits the screen, and is laid out anew when that changes its shape. */
export class Field {
  resetRoleYNum = 0;
  private readonly fence: Node;
  private readonly fenceY: number;
  /** The picture behind everything, and its size. */
  private background: { node: Node; picture: Size } | null = null;
  private tiledHeight = 0;

  constructor(private readonly world: ChainsWorld) {
    this.fence = world._mapNode.getChildByName('fence')!;
    this.fenceY = this.fence.y;
    this.fence.active = world.passType === PassType.Forward || world.passType === PassType.Breakout;
  }

  /** The screen's size in units of the field. */
  get height(): number {
    return Manager.vo.designSize.height / this.world.cameraZoomRatio;
  }

  get width(): number {
    return Manager.vo.designSize.width / this.world.cameraZoomRatio;
  }

  private get light(): Color {
    return Color.hex(this.world.miniGameCfg.light ?? '#ffffff');
  }

  get hasLine(): boolean {
    return LINED.includes(this.world.passType);
  }

  /** Where the hero may go: [left, right, bottom, top]; null when he only turns. */
  get heroLimits(): [number, number, number, number] | null {
    const { passType, scenceSize, roleY } = this.world;
    const [left, right] = scenceSize;
    if (this.hasLine) return [left, right, roleY, roleY];
    return passType === PassType.Move ? scenceSize : null;
  }

  layOut(): void {
    const { world, height } = this;
    const { cameraZoomRatio: zoom } = world;
    const half = HALF_WIDTH / zoom - 50;
    world.scenceSize = [-half, half, 50 - height / 2, height / 2 - 350];
    const lift = (height - DRAWN_HEIGHT) / 2;
    if (this.hasLine) world.offsetY = -lift;
    const rise = RISE * Math.min(this.resetRoleYNum, MOST_RISES);
    world.roleY = world.passType === PassType.D360 ? 0 : HERO_LINE - lift + rise;
    this.fence.y = this.fenceY + world.offsetY;
    this.fitLand();
    this.fitBackground();
  }

  // ── Background

  async showBackground(path: string): Promise<void> {
    const { _mapNode, passType, gameNode, mode } = this.world;
    const node = _mapNode.getChildByName(passType === PassType.Move ? 'MovingBG' : 'bg')!;
    const sprite = node.getComponent(Sprite)!;
    if (sprite instanceof MovingBGSprite) sprite.moveSpeed = mode.isMovingBG ? DRIFT : Vec2.ZERO;
    const { size } = await Manager.loader.loadSpriteToSprit(path, sprite, gameNode);
    this.background = { node, picture: size };
    node.color = this.light;
    this.fitBackground();
    node.active = true;
  }

  /** It covers the screen. */
  private fitBackground(): void {
    if (!this.background) return;
    const { width, height, world, tiledHeight } = this;
    const { node, picture } = this.background;
    const { passType, roleY } = world;
    let scale = Math.max(width / picture.width, height / picture.height);
    if (passType === PassType.Move) scale *= 1.3;
    if (passType === PassType.ForwardMoveExtend) {
      scale = Math.max(scale, (height / 2 - roleY) / (picture.height * (1 - BELOW_HERO)));
      node.anchorY = BELOW_HERO;
      node.y = roleY;
    }
    if (tiledHeight === 0) {
      node.setContentSize(picture.width * scale, picture.height * scale);
      return;
    }
    node.scale = width / picture.width;
    node.setContentSize(picture.width, tiledHeight / node.scale);
    node.anchorY = 0;
    node.y = roleY - 200;
  }

  /** From below the hero the picture repeats, so far up. */
  tileBackground(height: number): void {
    const sprite = this.background?.node.getComponent(Sprite);
    sprite?.setAttribute({ sizeMode: SizeMode.CUSTOM, type: SpriteType.TILED });
    this.tiledHeight = height;
    this.fitBackground();
  }

  // ── Maps on which the dragons have their own land

  private get map(): Node | null {
    return this.world._mapNode.getChildByPath('wallNode/map');
  }

  /** What the hero stands on goes with him. */
  carryHero(x: number): void {
    this.map?.getChildByName('bg12_3')?.setAttribute({ x });
  }

  /** It ends above the hero; its walls keep their places between the dragons' ways. */
  private fitLand(): void {
    const mask = this.map?.getChildByName('mask');
    if (!mask) return;
    const { roleY, offsetY } = this.world;
    const top = FAR_END + offsetY;
    mask.children[0].color = this.light;
    mask.y = top;
    mask.height = top - roleY - FREE_SPACE;
    this.map!.getChildByName('bgam')!.y = top - mask.height + EDGE;
    this.map!.getChildByName('bg12_3')!.y = roleY;
    this.fence.active = false;
  }

  /** An explosion at the hero's line, which may drive him up, and the dragons' land back. */
  raiseLine(): void {
    const { map, world } = this;
    if (!map?.getChildByName('mask')) return;
    const pallet = map.getChildByName('bg12_3')!;
    const before = pallet.y;
    if (GameUtil.weightFloat(Manager.vo.switchVo.barrelMoveWeight)) this.resetRoleYNum++;
    this.layOut();
    this.flash(map, new Vec2(pallet.x, before));
    if (world.roleY === before) return;
    const { roleY: y, mainRole } = world;
    pallet.y = before;
    Game.tween(pallet).to(RISE_SECONDS, { y }).start();
    if (!mainRole) return;
    mainRole.limitSize = null;
    Game.tween(mainRole.node)
      .to(RISE_SECONDS, { y })
      .call(() => {
        mainRole.limitSize = this.heroLimits;
      })
      .start();
  }

  private flash(map: Node, place: Vec2): void {
    void this.world.showEffectByPath('bones/skill/long_boss_blast', {
      nodeAttr: { parent: this.world._topEffectNode, position: place },
      spAttr: { loop: true },
      delayRemove: 3,
    });
    const light = map.getChildByName('bgam')!.children[0];
    if (!light) return;
    light.setAttribute({ active: true, opacity: 255 });
    tween(light).stopLast().delay(1.5).to(0.3, { opacity: 0 }).set({ active: false }).start();
  }
}

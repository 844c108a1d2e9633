import { Component, component, field, Label, Node, Sprite } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { GameUtil } from '#game/util/GameUtil';
import { ModeDragonWarModel } from '../ModeDragonWarModel';
import type { M37_FightScene } from '../view/M37_FightScene';
import type { DragonWarWorld } from './DragonWarWorld';
import { type GateSpec, getEnemyBodyCount } from './gates';
import { HeadCollider } from './HeadCollider';
import { M37_Dragon, resamplePath } from './M37_Dragon';

const SLOW_MOTION_DURATION_IN_STEPS = 60;
/** Distance between a dragon's head and the label above it that shows its strength. */
const STRENGTH_LABEL_OFFSET_Y = 150;
const CLASH_EFFECT_PATH = 'bones/skill/fx_sdq_explosion1';

interface BattleSide {
  /** Remaining strength of the dragon. */
  bodies: number;
  readonly dragon: M37_Dragon;
}

/**
 * A battle between two dragons whose paths cross. Each time their heads touch, both dragons lose the same amount of
 * strength (`bodies`), until only the stronger dragon is left.
 */
@component('M37_Battle')
export class M37_Battle extends Component {
  @field(Sprite) bg!: Sprite;
  @field(Node) entityNode!: Node;
  /** Remaining strength of the player's dragon. */
  @field(Label) ownNumber!: Label;
  /** Remaining strength of the enemy's dragon. */
  @field(Label) enemyNumber!: Label;
  private isEnd = false;
  private remainingSlowMotionSteps = 0;
  private ownSide!: BattleSide;
  private enemySide!: BattleSide;
  private strengthPerSegment = 1;
  private maxShowBody = 0;
  private headCollider!: HeadCollider;
  private strengthLostPerClash = 1;

  private get game(): DragonWarWorld {
    return Game.mgr as DragonWarWorld;
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.M37_DragonCollide, this.dragonCollide, this);
  }

  open(door: GateSpec, bodies: number, { maxShowBody }: Pick<M37_FightScene, 'maxShowBody'>): void {
    const { battleBgPath, pathList, roleConfig } = ModeDragonWarModel.instance;
    const assetPaths = roleConfig.spine!.split(';');
    this.node.setActive(true).setPosition(0, 0);
    void this.game.loadTiledGround(this.bg, battleBgPath);
    this.strengthPerSegment = door[2];
    this.maxShowBody = maxShowBody;
    const createSide = (count: number, side: 0 | 1): BattleSide => ({
      bodies: count,
      dragon: new M37_Dragon(
        this.entityNode,
        assetPaths.slice(3 * side, 3 * side + 3),
        resamplePath(pathList[side]),
      ),
    });
    this.enemySide = createSide(getEnemyBodyCount(door), 1);
    this.ownSide = createSide(bodies, 0);
    this.headCollider = this.ownSide.dragon.head.addComponent(HeadCollider);
    this.updateDragonsAndLabels();
    // Two, three or four clashes are equally likely.
    const clashCount = GameUtil.random(2, 5);
    this.strengthLostPerClash = Math.ceil(Math.min(bodies, this.enemySide.bodies) / clashCount);
    // Move the dragons and labels to the start of their paths. Otherwise, they would appear in the middle of the screen.
    this.onUpdate();
    Manager.audio.playAudio(SoundDefine.sfx_dragonappear);
  }

  private updateDragonsAndLabels(): void {
    for (const { bodies, dragon } of [this.ownSide, this.enemySide]) {
      dragon.setBodyCount(Math.min(this.maxShowBody, Math.ceil(bodies / this.strengthPerSegment)));
    }
    this.ownNumber.string = String(this.ownSide.bodies);
    this.enemyNumber.string = String(this.enemySide.bodies);
  }

  onUpdate(): void {
    if (this.isEnd) return;
    const own = this.ownSide.dragon;
    const enemy = this.enemySide.dragon;
    const isSlow = this.remainingSlowMotionSteps > 0 && this.remainingSlowMotionSteps-- % 2 === 0;
    own.update(isSlow);
    enemy.update(isSlow);
    this.ownNumber.node.setPosition(own.head.x, own.head.y + STRENGTH_LABEL_OFFSET_Y);
    this.enemyNumber.node.setPosition(enemy.head.x, enemy.head.y + STRENGTH_LABEL_OFFSET_Y);
    this.headCollider.updateHeadContact(enemy.head);
    if (!this.isEnd && own.isAtPathEnd && enemy.isAtPathEnd)
      this.endBattle(this.ownSide.bodies > this.enemySide.bodies);
  }

  /** Reduces the strength of both dragons by the same amount. A dragon loses when its strength reaches 0. */
  dragonCollide(): void {
    if (this.isEnd) return;
    const { ownSide, enemySide } = this;
    const loss = Math.min(this.strengthLostPerClash, ownSide.bodies, enemySide.bodies);
    ownSide.bodies -= loss;
    enemySide.bodies -= loss;
    this.remainingSlowMotionSteps = SLOW_MOTION_DURATION_IN_STEPS;
    this.updateDragonsAndLabels();
    this.showClashEffect();
    Notifier.send(ListenID.M37_DragonWarPowerChange, ownSide.bodies);
    if (ownSide.bodies === 0 || enemySide.bodies === 0) this.endBattle(ownSide.bodies > enemySide.bodies);
  }

  private showClashEffect(): void {
    const { x, y } = this.ownSide.dragon.head.position.lerp(this.enemySide.dragon.head.position, 0.5);
    void this.game.showEffectByPath(CLASH_EFFECT_PATH, { nodeAttr: { x, y, scale: 2 }, delayRemove: 0.5 });
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
  }

  private endBattle(isWon: boolean): void {
    this.isEnd = true;
    const { head, node } = (isWon ? this.enemySide : this.ownSide).dragon;
    this.game.showExplosion(head.position, 2.5);
    node.active = false;
    (isWon ? this.enemyNumber : this.ownNumber).node.active = false;
    endFight(isWon);
  }
}

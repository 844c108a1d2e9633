import { Component, component, field, Label, Node, Sprite } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { ModeDragonWarModel } from '../ModeDragonWarModel';
import type { M37_FightScene } from '../view/M37_FightScene';
import type { DragonWarWorld } from './DragonWarWorld';
import { HeadCollider } from './HeadCollider';
import { M37_Dragon, pavedWay } from './M37_Dragon';
import { enemyBodies, type RoadEntry } from './sums';

const SLOW_STEPS = 60;
/** Its number floats so far above a head. */
const ABOVE = 150;
const CLASH = 'bones/skill/fx_sdq_explosion1';

/** Two dragons whose ways cross: at every meeting both lose as many bodies, and the larger one is left. */
@component('M37_Battle')
export class M37_Battle extends Component {
  @field(Sprite) bg!: Sprite;
  @field(Node) entityNode!: Node;
  /** How many bodies each side has left. */
  @field(Label) ownNumber!: Label;
  @field(Label) enemyNumber!: Label;
  private isEnd = false;
  private slowSteps = 0;
  private own = { bodies: 0, dragon: null as M37_Dragon | null };
  private enemy = { bodies: 0, dragon: null as M37_Dragon | null };
  private bodiesEach = 1;
  private maxShowBody = 0;
  private headCollider!: HeadCollider;
  /** What a meeting costs each side. */
  private reduceCount = 1;

  private get game(): DragonWarWorld {
    return Game.mgr as DragonWarWorld;
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.M37_DragonCollide, this.dragonCollide, this);
  }

  open(door: RoadEntry, bodies: number, { maxShowBody }: Pick<M37_FightScene, 'maxShowBody'>): void {
    const { battleBgPath, pathList, roleConfig } = ModeDragonWarModel.instance;
    const looks = roleConfig.spine!.split(';');
    this.node.setActive(true).setPosition(0, 0);
    void this.game.pave(this.bg, battleBgPath);
    this.bodiesEach = door[2];
    this.maxShowBody = maxShowBody;
    const add = (count: number, side: 0 | 1) => ({
      bodies: count,
      dragon: new M37_Dragon(this.entityNode, looks.slice(3 * side, 3 * side + 3), pavedWay(pathList[side])),
    });
    this.enemy = add(enemyBodies(door), 1);
    this.own = add(bodies, 0);
    this.headCollider = this.own.dragon!.head.addComponent(HeadCollider);
    this.showBodies();
    const meetings = Game.randomInt(2, 4);
    this.reduceCount = Math.ceil(Math.min(bodies, this.enemy.bodies) / meetings);
    Manager.audio.playAudio(SoundDefine.sfx_dragonappear);
  }

  private showBodies(): void {
    for (const { bodies, dragon } of [this.own, this.enemy]) {
      dragon!.setBodyCount(Math.min(this.maxShowBody, Math.ceil(bodies / this.bodiesEach)));
    }
    this.ownNumber.string = String(this.own.bodies);
    this.enemyNumber.string = String(this.enemy.bodies);
  }

  onUpdate(): void {
    const own = this.own.dragon;
    const enemy = this.enemy.dragon;
    if (!own || !enemy || this.isEnd) return;
    const isSlow = this.slowSteps > 0 && this.slowSteps-- % 2 === 0;
    own.update(isSlow);
    enemy.update(isSlow);
    this.ownNumber.node.setPosition(own.head.x, own.head.y + ABOVE);
    this.enemyNumber.node.setPosition(enemy.head.x, enemy.head.y + ABOVE);
    this.headCollider.watch(enemy.head);
    if (!this.isEnd && own.isAtEnd && enemy.isAtEnd) this.decide(this.own.bodies > this.enemy.bodies);
  }

  /** Both lose as many; with the last one of the smaller the larger has won. */
  dragonCollide(): void {
    if (this.isEnd) return;
    const { own, enemy } = this;
    const loss = Math.min(this.reduceCount, own.bodies, enemy.bodies);
    own.bodies -= loss;
    enemy.bodies -= loss;
    this.slowSteps = SLOW_STEPS;
    this.showBodies();
    this.showClash();
    Notifier.send(ListenID.M37_DragonWarPowerChange, own.bodies);
    if (own.bodies === 0 || enemy.bodies === 0) this.decide(own.bodies > enemy.bodies);
  }

  private showClash(): void {
    const { x, y } = this.own.dragon!.head.position.lerp(this.enemy.dragon!.head.position, 0.5);
    void this.game.showEffectByPath(CLASH, { nodeAttr: { x, y, scale: 2 }, delayRemove: 0.5 });
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
  }

  private decide(isWon: boolean): void {
    this.isEnd = true;
    const { head, node } = (isWon ? this.enemy : this.own).dragon!;
    this.game.showBlast(head.position, 2.5);
    node.active = false;
    (isWon ? this.enemyNumber : this.ownNumber).node.active = false;
    endFight(isWon);
  }
}

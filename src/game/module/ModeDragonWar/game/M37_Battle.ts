import { Component, component, field, Node, Sprite } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { ModeDragonWarModel } from '../ModeDragonWarModel';
import type { DragonWarWorld } from './DragonWarWorld';
import { M37_Dragon, pavedWay } from './M37_Dragon';
import { enemyBodies, type RoadEntry } from './sums';

/** Heads nearer than that have met; they have parted when they are a little farther. */
const MEETING = 190;
const PARTING = 230;
const SLOW_STEPS = 60;
const MOST_SECTIONS = 20;

/** Two dragons whose ways cross: at every meeting both lose as many bodies, and the larger one is left. */
@component('M37_Battle')
export class M37_Battle extends Component {
  @field(Sprite) bg!: Sprite;
  @field(Node) entityNode!: Node;
  private isEnd = false;
  private areTogether = false;
  private slowSteps = 0;
  private own = { bodies: 0, dragon: null as M37_Dragon | null };
  private enemy = { bodies: 0, dragon: null as M37_Dragon | null };
  private bodiesEach = 1;
  /** What a meeting costs each side. */
  private reduceCount = 1;

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.M37_DragonCollide, this.dragonCollide, this);
  }

  open(door: RoadEntry, bodies: number): void {
    const { battleBgPath, pathList, roleConfig } = ModeDragonWarModel.instance;
    const looks = roleConfig.spine!.split(';');
    this.node.setActive(true).setPosition(0, 0);
    void (Game.mgr as DragonWarWorld).pave(this.bg, battleBgPath);
    this.bodiesEach = door[2];
    const add = (count: number, side: 0 | 1) => ({
      bodies: count,
      dragon: new M37_Dragon(this.entityNode, looks.slice(3 * side, 3 * side + 3), pavedWay(pathList[side])),
    });
    this.enemy = add(enemyBodies(door), 1);
    this.own = add(bodies, 0);
    this.showBodies();
    const meetings = Game.randomInt(2, 4);
    this.reduceCount = Math.ceil(Math.min(bodies, this.enemy.bodies) / meetings);
  }

  private showBodies(): void {
    for (const { bodies, dragon } of [this.own, this.enemy]) {
      dragon!.setLength(Math.min(MOST_SECTIONS, Math.max(0, Math.ceil(bodies / this.bodiesEach))));
    }
  }

  onUpdate(): void {
    const own = this.own.dragon;
    const enemy = this.enemy.dragon;
    if (!own || !enemy || this.isEnd) return;
    const isSlow = this.slowSteps > 0 && this.slowSteps-- % 2 === 0;
    own.update(isSlow);
    enemy.update(isSlow);
    const gap = own.head.position.distance(enemy.head.position);
    if (!this.areTogether && gap < MEETING) {
      this.areTogether = true;
      Notifier.send(ListenID.M37_DragonCollide);
    } else if (gap > PARTING) this.areTogether = false;
    if (!this.isEnd && own.isAtEnd && enemy.isAtEnd) this.decide(this.own.bodies > this.enemy.bodies);
  }

  dragonCollide(): void {
    if (this.isEnd) return;
    this.own.bodies -= this.reduceCount;
    this.enemy.bodies -= this.reduceCount;
    this.slowSteps = SLOW_STEPS;
    this.showBodies();
    Notifier.send(ListenID.M37_DragonWarPowerChange, Math.max(0, this.own.bodies));
    if (this.own.bodies <= 0) this.decide(false);
    else if (this.enemy.bodies <= 0) this.decide(true);
  }

  private decide(isWon: boolean): void {
    this.isEnd = true;
    endFight(isWon);
  }
}

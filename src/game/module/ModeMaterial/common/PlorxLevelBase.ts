import {
  AudioClip,
  Component,
  component,
  field,
  Node,
  Sprite,
  SpriteFrame,
  system,
  TouchEvent,
  tween,
  type Vec2,
} from '#engine';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LEVEL_EVENT } from './LevelConstant';
import { placeOf } from './placeOf';

const LIKES = 30;

/** A puzzle level's marks and sounds. It tells the host how the level ended. */
@component('plorx_level_base')
export class PlorxLevelBase extends Component {
  @field(Node) rightNode: Node | null = null;
  @field(Node) wrongNode: Node | null = null;
  @field(AudioClip) rightSound: AudioClip | null = null;
  @field(AudioClip) wrongSound: AudioClip | null = null;
  @field(AudioClip) clickSound: AudioClip | null = null;
  @field(AudioClip) rightStarSound: AudioClip | null = null;
  @field(AudioClip) xiuSoundAudio: AudioClip | null = null;
  /** Other pictures of the wrong mark. */
  @field([SpriteFrame]) wrongFrams: SpriteFrame[] = [];
  /** They click when they are touched. */
  @field([Node]) needClickAudioNode: Node[] = [];
  /** Holds what can be dragged and springs back, named "0", "1" and so on. */
  @field(Node) moveResetNode: Node | null = null;
  /** A touch on them is a wrong answer. */
  @field([Node]) bgNode: Node[] = [];

  /** Until the level is decided. */
  isGame = true;
  /** A level sets it: nothing can be dragged any more. */
  isWin = false;
  readonly goodsStartPos: Vec2[] = [];
  /** Seconds between two clicks. */
  clickSoundInterval = 0.1;
  /** Seconds since the last one. */
  clickSoundTimer = 0;

  override onLoad(): void {
    this.rightNode?.setActive(false);
    for (const node of this.needClickAudioNode) node.on('touchstart', this.onClickSound, this);
    for (const item of this.moveResetNode?.children ?? []) {
      this.goodsStartPos.push(item.position.clone());
      item.on('touchstart', this.onTouchStart, this);
      item.on('touchmove', this.onTouchMove, this);
      item.on('touchend', this.onTouchEnd, this);
      item.on('touchcancel', this.onTouchEnd, this);
    }
    for (const node of this.bgNode) node.on('touchstart', this.onTouchStart2, this);
    system.on('play-sound', this.onPlaySound, this);
    system.on('click-sound', this.playClickSound, this);
  }

  override onDestroy(): void {
    system.offTarget(this);
  }

  override update(dt: number): void {
    this.clickSoundTimer += dt;
  }

  // ── How it ends

  /** The level is won, once. The mark may stand on a node. */
  gameRight(delay = 0.2, at?: Node): void {
    if (!this.isGame) return;
    this.isGame = false;
    if (at && this.rightNode) this.rightNode.worldPosition = at.worldPosition;
    this.scheduleOnce(() => this.showRight(), delay + 0.2);
  }

  private showRight(): void {
    system.emit(LEVEL_EVENT.GAME_WON);
    endFight(true);
    Manager.audio.playClip(this.rightSound);
    const mark = this.rightNode?.setAttribute({ active: true, scale: 0 });
    if (mark) tween(mark).to(0.3, { scale: 1 }, { easing: 'expoOut' }).start();
    this.scheduleOnce(() => system.emit(LEVEL_EVENT.GAME_LEFT), 1.3);
  }

  /** A wrong answer, there where it was given. The mark stays for `hold` seconds, and with `end` the level is over. */
  showWrong(at?: TouchEvent | Node, hold = 0, end = false, frame = 0): void {
    if (!this.isGame) return;
    const { wrongNode, wrongFrams } = this;
    Manager.audio.playClip(this.wrongSound);
    endFight(false);
    if (wrongNode) {
      wrongNode.setAttribute({ active: true, scale: 0 });
      tween(wrongNode).stopLast().to(0.3, { scale: 1 }).delay(hold).to(0.3, { scale: 0 }).start();
      if (at) wrongNode.worldPosition = at instanceof TouchEvent ? placeOf(at) : at.worldPosition;
      if (wrongFrams[frame]) wrongNode.getComponent(Sprite)!.spriteFrame = wrongFrams[frame];
    }
    if (!end) return;
    this.isGame = false;
    this.scheduleOnce(() => system.emit(LEVEL_EVENT.GAME_LOST), hold);
  }

  // ── What the player touches

  onTouchStart2(touch: TouchEvent): void {
    this.showWrong(touch);
  }

  onTouchStart(): void {
    this.onClickSound();
  }

  onTouchMove({ current, delta }: TouchEvent): void {
    if (!this.isWin) current.position = current.position.add(delta);
  }

  /** Let go in a wrong place. */
  onTouchEnd(touch: TouchEvent): void {
    if (this.isWin) return;
    const { current } = touch;
    const { x, y } = this.goodsStartPos[Number(current.name)];
    tween(current).to(0.3, { x, y }).start();
    if (this.wrongNode) this.wrongNode.position = this.node.toLocal(placeOf(touch));
    this.showWrong();
  }

  regTouchEvent(
    node: Node,
    start: (touch: TouchEvent) => void,
    move: (touch: TouchEvent) => void,
    end: (touch: TouchEvent) => void,
  ): void {
    node.on('touchstart', start, this);
    node.on('touchmove', move, this);
    node.on('touchend', end, this);
  }

  isIntersects(a: Node, b: Node): boolean {
    return a.worldBox().intersects(b.worldBox());
  }

  // ── Sounds

  onClickSound(): void {
    Manager.audio.playClip(this.clickSound);
  }

  /** Quick clicks become one. */
  playClickSound(): void {
    if (this.clickSoundTimer < this.clickSoundInterval) return;
    this.clickSoundTimer = 0;
    this.onClickSound();
  }

  playRightStarSound(): void {
    Manager.audio.playClip(this.rightStarSound);
  }

  private onPlaySound({ name }: { name?: string } = {}): void {
    if (name === 'star') this.playRightStarSound();
  }

  /** A burst of clicks; `done` when the last one has sounded. */
  playLikeAnimSound(done?: () => void): void {
    let plays = 0;
    const play = (): void => {
      this.onClickSound();
      if (++plays === LIKES) done?.();
    };
    this.schedule(play, 0.1, LIKES - 1);
  }
}

import {
  AudioClip,
  Component,
  component,
  field,
  GameTouchEvent,
  Node,
  Sprite,
  SpriteFrame,
  system,
  tween,
  type Vec2,
} from '#engine';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LEVEL_EVENT } from './LevelConstant';
import { touchToWorld } from './touchToWorld';

const CLICK_SOUNDS_PER_SERIES = 30;

/** Shows the right-answer and wrong-answer marks, plays a puzzle level's sounds, and reports how the level ended. */
@component('plorx_level_base')
export class PuzzleFeedback extends Component {
  @field(Node) rightNode: Node | null = null;
  @field(Node) wrongNode: Node | null = null;
  @field(AudioClip) rightSound: AudioClip | null = null;
  @field(AudioClip) wrongSound: AudioClip | null = null;
  @field(AudioClip) clickSound: AudioClip | null = null;
  @field(AudioClip) rightStarSound: AudioClip | null = null;
  @field(AudioClip) xiuSoundAudio: AudioClip | null = null;
  /** Alternative images for the wrong-answer mark. */
  @field([SpriteFrame]) wrongFrams: SpriteFrame[] = [];
  /** Nodes that make a click sound when they are touched. */
  @field([Node]) needClickAudioNode: Node[] = [];
  /**
   * Parent of the nodes that the player can drag. They spring back when they are dropped, and are named "0", "1" and so
   * on.
   */
  @field(Node) moveResetNode: Node | null = null;
  /** Touching one of these nodes is a wrong answer. */
  @field([Node]) bgNode: Node[] = [];

  /** Whether the level is still undecided. */
  isGame = true;
  /** Whether the level is won. Set by the level itself. After a win, the player can't drag anything. */
  isWin = false;
  readonly goodsStartPos: Vec2[] = [];
  /** Minimum seconds between two click sounds. */
  clickSoundInterval = 0.1;
  /** Seconds since the last click sound. */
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
    system.on('play-sound', this.playRequestedSound, this);
    system.on('click-sound', this.playClickSound, this);
  }

  override onDestroy(): void {
    system.removeListenersOf(this);
  }

  override update(dt: number): void {
    this.clickSoundTimer += dt;
  }

  /** Wins the level, unless it is already decided. If `target` is given, the right-answer mark appears on that node. */
  gameRight(delay = 0.2, target?: Node): void {
    if (!this.isGame) return;
    this.isGame = false;
    if (target && this.rightNode) this.rightNode.worldPosition = target.worldPosition;
    this.scheduleOnce(() => this.winLevel(), delay + 0.2);
  }

  private winLevel(): void {
    system.emit(LEVEL_EVENT.GAME_WON);
    endFight(true);
    Manager.audio.playClip(this.rightSound);
    const mark = this.rightNode?.setAttribute({ active: true, scale: 0 });
    if (mark) tween(mark).to(0.3, { scale: 1 }, { easing: 'expoOut' }).start();
    this.scheduleOnce(() => system.emit(LEVEL_EVENT.GAME_LEFT), 1.3);
  }

  /**
   * Shows the wrong-answer mark at a touch or node for `holdSeconds` seconds, and ends the fight with a defeat. If
   * `end` is true, later answers are ignored.
   */
  showWrong(target?: GameTouchEvent | Node, holdSeconds = 0, end = false, frame = 0): void {
    if (!this.isGame) return;
    const { wrongNode, wrongFrams } = this;
    Manager.audio.playClip(this.wrongSound);
    endFight(false);
    if (wrongNode) {
      wrongNode.setAttribute({ active: true, scale: 0 });
      tween(wrongNode).stopLast().to(0.3, { scale: 1 }).delay(holdSeconds).to(0.3, { scale: 0 }).start();
      if (target)
        wrongNode.worldPosition =
          target instanceof GameTouchEvent ? touchToWorld(target) : target.worldPosition;
      if (wrongFrams[frame]) wrongNode.getComponent(Sprite)!.spriteFrame = wrongFrams[frame];
    }
    if (!end) return;
    this.isGame = false;
    this.scheduleOnce(() => system.emit(LEVEL_EVENT.GAME_LOST), holdSeconds);
  }

  onTouchStart2(touch: GameTouchEvent): void {
    this.showWrong(touch);
  }

  onTouchStart(): void {
    this.onClickSound();
  }

  onTouchMove({ current, delta }: GameTouchEvent): void {
    if (!this.isWin) current.position = current.position.add(delta);
  }

  /** Called when the player drops a node in the wrong place. The node springs back. */
  onTouchEnd(touch: GameTouchEvent): void {
    if (this.isWin) return;
    const { current } = touch;
    const { x, y } = this.goodsStartPos[Number(current.name)];
    tween(current).to(0.3, { x, y }).start();
    if (this.wrongNode) this.wrongNode.position = this.node.worldToLocal(touchToWorld(touch));
    this.showWrong();
  }

  regTouchEvent(
    node: Node,
    start: (touch: GameTouchEvent) => void,
    move: (touch: GameTouchEvent) => void,
    end: (touch: GameTouchEvent) => void,
  ): void {
    node.on('touchstart', start, this);
    node.on('touchmove', move, this);
    node.on('touchend', end, this);
  }

  isIntersects(a: Node, b: Node): boolean {
    return a.getWorldBounds().intersects(b.getWorldBounds());
  }

  onClickSound(): void {
    Manager.audio.playClip(this.clickSound);
  }

  /** Plays only one sound if several clicks follow each other quickly. */
  playClickSound(): void {
    if (this.clickSoundTimer < this.clickSoundInterval) return;
    this.clickSoundTimer = 0;
    this.onClickSound();
  }

  playRightStarSound(): void {
    Manager.audio.playClip(this.rightStarSound);
  }

  private playRequestedSound({ name }: { name?: string } = {}): void {
    if (name === 'star') this.playRightStarSound();
  }

  /** Plays a series of click sounds, and calls `done` with the last one. */
  playLikeAnimSound(done?: () => void): void {
    let soundCount = 0;
    const play = (): void => {
      this.onClickSound();
      if (++soundCount === CLICK_SOUNDS_PER_SERIES) done?.();
    };
    this.schedule(play, 0.1, CLICK_SOUNDS_PER_SERIES - 1);
  }
}

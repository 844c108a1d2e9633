import { BlockInput, component, log, Node, type TouchEvent } from '#engine';
import { CallID } from '#game/CallID';
import { ResKeeper } from '#game/framework/loader/ResKeeper';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import type { DefaultTransition } from './DefaultTransition';
import { hub } from './hub';
import type { OpenArgs } from './OpenArgs';
import type { eUILayer } from './places';
import { eUIQueue } from './places';
import { ViewHandler } from './ViewHandler';

type Hook =
  'onOpen' | 'changeListener' | 'onShow' | 'setInfo' | 'onShowFinish' | 'onHide' | 'onHideFinish' | 'onClose';

/** A component beside a view that takes part in its life: its hooks run right after the view's own. */
export type ViewCompanion = { [hook in Hook]?: (...on: boolean[]) => void };

/**
 * Base of every view: a prefab whose root node carries the view. Opening runs `onOpen`, `changeListener(true)`,
 * `onShow`, `setInfo` and, when the animation has ended, `onShowFinish`; closing runs `changeListener(false)`,
 * `onHide`, `onHideFinish` and `onClose`. Opening an open view again runs `setInfo` alone.
 */
@component('BaseView')
export class BaseView<Param = unknown> extends ResKeeper {
  /** The view's name in reports. */
  eventScene = '';
  /** A close is under way: it is finished when the hide animation has ended. */
  callClose = false;
  /** Touch events that end at the view's root. */
  BlockEvents = ['touchend'];

  protected _openArgs!: OpenArgs<Param>;
  /** Background music while the view is shown; 0 = none. */
  protected _viewBgm = 0;
  protected _transition: DefaultTransition | null = null;
  private _uiLayer!: eUILayer;
  private _uiQueue = eUIQueue.None;
  private _assetPath = '';
  private _callComponent: ViewCompanion | null = null;
  private _uiMask: Node | null = null;
  private _isOpened = false;
  private _isShowed = false;
  /** The hide animation runs. */
  private isHiding = false;
  private _closeCall: unknown;

  /** What it was opened with. */
  get param(): Param {
    return this._openArgs.param;
  }

  get assetPath(): string {
    return this._assetPath;
  }

  get uiLayer(): eUILayer {
    return this._uiLayer;
  }

  get uiQueue(): eUIQueue {
    return this._uiQueue;
  }

  get viewBgm(): number {
    return this._viewBgm;
  }

  get uiMask(): Node | null {
    return this._uiMask;
  }

  get isOpened(): boolean {
    return this._isOpened;
  }

  get isShowed(): boolean {
    return this._isShowed;
  }

  onOpen(): void {}
  /** Registers the view's own listeners when it is shown, removes them when it is hidden. */
  changeListener(_on: boolean): void {}
  onShow(): void {}
  /** Fills the view from its open arguments, at every opening. */
  setInfo(): void {}
  onShowFinish(): void {}
  onHide(): void {}
  onHideFinish(): void {}
  onClose(): void {}
  /** The common click handler of a view's buttons. */
  onBtn(_event: unknown, _data: string): void {}
  /** The fight calls it on its HUD at every step of the world. */
  onUpdate(_dt: number): void {}

  init(layer: eUILayer, queue: eUIQueue, transition: DefaultTransition, assetPath: string, bgm = 0): void {
    this._uiLayer = layer;
    this._uiQueue = queue;
    this._transition = transition;
    this._assetPath = assetPath;
    if (bgm) this._viewBgm = bgm;
    this.eventScene = assetPath.split('/').pop()!;
  }

  setNodeInfo(parent: Node): void {
    const { node } = this;
    node.parent = parent;
    node.setContentSize(parent.width, parent.height);
    this._transition?.init(this);
    this._uiMask = node.getChildByName('UIMask') ?? this.makeMask();
    this._callComponent = node.getComponent('CallComponent') as ViewCompanion | null;
  }

  setOpenArgs(args: OpenArgs<Param>): void {
    this._openArgs = args;
  }

  open(): void {
    if (this._isOpened) {
      this.show();
    } else {
      this.onTouch();
      // It can still see whether the view is taken back while it closes.
      ViewHandler.onOpenEvent?.(this);
      this.callClose = false;
      this.run('onOpen');
      this.attempt('open callback', () => this._openArgs?.onOpenCallback?.(this));
      this._isOpened = true;
      this.show();
    }
    this.run('setInfo');
  }

  show(): void {
    if (this._isShowed || this.callClose) return;
    this._isShowed = true;
    this.isHiding = false;
    this.setUIMaskActive(true);
    this.run('changeListener', true);
    this._transition?.show();
    this.run('onShow');
    if (this.viewBgm) hub.audio.playMusic(this.viewBgm);
  }

  /** The transition calls it when the view has come. */
  showFinish(): void {
    if (!this._isShowed) return;
    this.setUIMaskActive(false);
    this.run('onShowFinish');
    this.sendViewEvent('show');
  }

  hide(): void {
    if (!this._isShowed) return;
    this._isShowed = false;
    this.isHiding = true;
    this.setUIMaskActive(true);
    this.run('changeListener', false);
    this._transition?.hide();
    this.run('onHide');
    this.sendViewEvent('hide');
  }

  /** The transition calls it when the view has gone. */
  hideFinish(): void {
    if (!this.isHiding) return;
    this.run('onHideFinish');
    // The hook may have shown it again.
    if (this._isShowed) return;
    this.isHiding = false;
    if (this.callClose) this.toClose();
  }

  /** `argument` is told to the opener; a function runs when the view has gone. */
  close(argument?: unknown): void {
    if (!this._isOpened) return;
    this._closeCall = argument;
    this._isOpened = false;
    this.callClose = true;
    this.attempt('close callback', () => this._openArgs?.callback?.(argument ? 0 : 1));
    if (this._isShowed) this.hide();
    else if (!this.isHiding) this.toClose();
  }

  toClose(): void {
    this.run('onClose');
    this.offTouch();
    ViewHandler.onCloseEvent?.(this);
    this.node.destroy();
    if (typeof this._closeCall === 'function') Time.delay(0, this._closeCall as () => void);
  }

  sendViewEvent(type: string, scene = this.eventScene): void {
    const Mode = Notifier.call(CallID.Fight_GetCutMode);
    Notifier.send(ListenID.Event_SendEvent, 'View', { Type: type, Scene: scene, Mode });
  }

  setUIMaskActive(on: boolean): void {
    if (this._uiMask) this._uiMask.active = on;
  }

  /** A touch that nothing on the view took. */
  onClickFrame(event: TouchEvent): void {
    event.stopPropagation();
  }

  /** Keeps touches on the view's root from everything beneath it. */
  onTouch(): void {
    this.node.swallowTouches = true;
    for (const event of this.BlockEvents) this.node.on(event, this.onClickFrame, this);
  }

  offTouch(): void {
    this.node.swallowTouches = false;
    for (const event of this.BlockEvents) this.node.off(event, this.onClickFrame, this);
  }

  /** Runs the view's hook, then its companion's. */
  private run(hook: Hook, ...on: boolean[]): void {
    this.attempt(hook, () => (this as ViewCompanion)[hook]!(...on));
    if (this._callComponent) this.attempt(hook, () => this._callComponent![hook]?.(...on));
  }

  /** What fails on the way is reported; it must not leave the view half open or half closed. */
  private attempt(what: string, call: () => void): void {
    try {
      call();
    } catch (error) {
      log.report(`${this.name} ${what}`, error);
    }
  }

  /** Blocks input while the view comes and goes. */
  private makeMask(): Node {
    const { node } = this;
    const mask = new Node('UIMask');
    mask.setContentSize(node.width, node.height);
    mask.scale = node.scale;
    mask.addComponent(BlockInput);
    mask.zIndex = Node.MAX_ZINDEX;
    mask.parent = node;
    return mask;
  }
}

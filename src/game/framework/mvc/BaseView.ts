import { component, type GameTouchEvent, log, Node, TouchBlocker, touchInput } from '#engine';
import { CallID } from '#game/CallID';
import { ResKeeper } from '#game/framework/loader/ResKeeper';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import type { DefaultTransition } from './DefaultTransition';
import { gameManager } from './gameManager';
import type { eUILayer } from './layers';
import { eUIQueue } from './layers';
import type { OpenArgs } from './OpenArgs';
import { ViewHandler } from './ViewHandler';

type LifecycleHook =
  'onOpen' | 'changeListener' | 'onShow' | 'setInfo' | 'onShowFinish' | 'onHide' | 'onHideFinish' | 'onClose';

/** A component on the same node as a view. Its hooks run right after the view's own hooks. */
type ViewCompanion = { [hook in LifecycleHook]?: (...on: boolean[]) => void };

/**
 * Base class of all views. A view is a prefab with this component on its root node. Opening it runs `onOpen`,
 * `changeListener(true)`, `onShow`, `setInfo` and, after the animation, `onShowFinish`. Closing it runs
 * `changeListener(false)`, `onHide`, `onHideFinish` and `onClose`. Opening a view that is already open only runs
 * `setInfo`.
 */
@component('BaseView')
export class BaseView<Param = unknown> extends ResKeeper {
  /** Name of the view in analytics. */
  eventScene = '';
  /** Whether the view is being closed. The view is removed after the hide animation. */
  callClose = false;
  /** Types of touch events that don't propagate beyond the root of the view. */
  BlockEvents = ['touchend'];

  protected _openArgs!: OpenArgs<Param>;
  /** Id of the music that starts when the view is shown. If 0, the current music continues. */
  protected _viewBgm = 0;
  protected _transition: DefaultTransition | null = null;
  private _uiLayer!: eUILayer;
  private _uiQueue = eUIQueue.None;
  private _assetPath = '';
  private _callComponent: ViewCompanion | null = null;
  private _uiMask: Node | null = null;
  private _isOpened = false;
  private _isShowed = false;
  /** Whether the hide animation is running. */
  private isHiding = false;
  private _closeCall: unknown;

  /** The parameter with which the view was opened. */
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
  /** Registers the view's own listeners when the view is shown, and removes them (`on` is false) when it is hidden. */
  changeListener(_on: boolean): void {}
  onShow(): void {}
  /** Fills the view with the data from its open arguments. Called each time the view is opened. */
  setInfo(): void {}
  onShowFinish(): void {}
  onHide(): void {}
  onHideFinish(): void {}
  onClose(): void {}
  /** Shared click handler for the view's buttons. */
  onBtn(_event: unknown, _data: string): void {}
  /** Called each time the fight is updated. Only the fight's HUD receives these calls. */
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
    this._uiMask = node.getChildByName('UIMask') ?? this.createInputBlocker();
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
      // Must run before `callClose` is reset, because the handler checks whether the view is reopened while it is
      // closing.
      ViewHandler.onOpenEvent?.(this);
      this.callClose = false;
      this.runHook('onOpen');
      this.runSafely('open callback', () => this._openArgs?.onOpenCallback?.(this));
      this._isOpened = true;
      this.show();
    }
    this.runHook('setInfo');
  }

  show(): void {
    if (this._isShowed || this.callClose) return;
    this._isShowed = true;
    this.isHiding = false;
    this.setUIMaskActive(true);
    this.runHook('changeListener', true);
    this._transition?.show();
    this.runHook('onShow');
    if (this.viewBgm) gameManager.audio.playMusic(this.viewBgm);
  }

  /** Called by the transition at the end of the show animation. */
  showFinish(): void {
    if (!this._isShowed) return;
    this.setUIMaskActive(false);
    this.runHook('onShowFinish');
    this.sendViewEvent('show');
  }

  hide(): void {
    if (!this._isShowed) return;
    this._isShowed = false;
    this.isHiding = true;
    this.setUIMaskActive(true);
    this.runHook('changeListener', false);
    this._transition?.hide();
    this.runHook('onHide');
    this.sendViewEvent('hide');
  }

  /** Called by the transition at the end of the hide animation. */
  hideFinish(): void {
    if (!this.isHiding) return;
    touchInput.handleClosedView(this.node);
    this.runHook('onHideFinish');
    // The hook may have shown the view again.
    if (this._isShowed) return;
    this.isHiding = false;
    if (this.callClose) this.toClose();
  }

  /**
   * @param argument - If set, the opener's callback receives 0 instead of 1. If it is a function, it is called after
   * the view was removed.
   */
  close(argument?: unknown): void {
    if (!this._isOpened) return;
    this._closeCall = argument;
    this._isOpened = false;
    this.callClose = true;
    this.runSafely('close callback', () => this._openArgs?.callback?.(argument ? 0 : 1));
    if (this._isShowed) this.hide();
    else if (!this.isHiding) this.toClose();
  }

  toClose(): void {
    this.runHook('onClose');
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

  /** Called when the player taps the view, but none of its children that handle taps. */
  onClickFrame(event: GameTouchEvent): void {
    event.stopPropagation();
  }

  /** Prevents touches on the view from reaching anything below it. */
  onTouch(): void {
    this.node.blocksTouchesBeneath = true;
    for (const event of this.BlockEvents) this.node.on(event, this.onFrameTouch, this);
  }

  offTouch(): void {
    this.node.blocksTouchesBeneath = false;
    for (const event of this.BlockEvents) this.node.off(event, this.onFrameTouch, this);
  }

  private onFrameTouch(event: GameTouchEvent): void {
    if (event.isTap) this.onClickFrame(event);
    else event.stopPropagation();
  }

  /** Runs the hook of the view, then that of its companion. */
  private runHook(hook: LifecycleHook, ...on: boolean[]): void {
    this.runSafely(hook, () => (this as ViewCompanion)[hook]!(...on));
    if (this._callComponent) this.runSafely(hook, () => this._callComponent![hook]?.(...on));
  }

  /** Reports errors instead of throwing them, so that a failing hook can't leave the view half open or half closed. */
  private runSafely(description: string, call: () => void): void {
    try {
      call();
    } catch (error) {
      log.report(`${this.name} ${description}`, error);
    }
  }

  /** Creates a node that blocks input during the show and hide animations. */
  private createInputBlocker(): Node {
    const { node } = this;
    const mask = new Node('UIMask');
    mask.setContentSize(node.width, node.height);
    mask.scale = node.scale;
    mask.addComponent(TouchBlocker);
    mask.zIndex = Node.MAX_Z_INDEX;
    mask.parent = node;
    return mask;
  }
}

import { system } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { getBackpackWorld } from './getBackpackWorld';
import { TestModel } from './TestModel';

const PAUSE_VIEW_PATH = 'ui/common/PauseView';
const ZOOM_STEP = 0.1;
const CAMERA_MOVE_STEP = 200;

function zoom(step: number): void {
  const camera = Game.mgr?.gameCamera;
  camera?.setZoomRatio(camera.cutZoomRatio + step, 0.1);
}

function move(x: number, y: number): void {
  const node = Game.mgr?.gameCamera.camera.node;
  node?.setPosition(node.x + x, node.y + y);
}

function togglePause(): void {
  if (UIManager.getView(PAUSE_VIEW_PATH)) {
    UIManager.Close(PAUSE_VIEW_PATH);
    return;
  }
  Notifier.send(ListenID.Fight_SetPause, true);
  UIManager.Open(PAUSE_VIEW_PATH);
}

function openGemWheel(): void {
  const offered = getBackpackWorld()?.mainRole?.equipList[0];
  if (offered) UIManager.Open('ui/ModeBackpackHero/M20_Fight_Turntable', MVC.openArgs().setParam(offered));
}

const KEYBOARD_SHORTCUTS: Record<string, (() => void) | undefined> = {
  G: () => Notifier.send(ListenID.Test_OpenView),
  P: togglePause,
  F1: openGemWheel,
  '+': () => zoom(ZOOM_STEP),
  '-': () => zoom(-ZOOM_STEP),
  ArrowLeft: () => move(-CAMERA_MOVE_STEP, 0),
  ArrowRight: () => move(CAMERA_MOVE_STEP, 0),
  ArrowUp: () => move(0, CAMERA_MOVE_STEP),
  ArrowDown: () => move(0, -CAMERA_MOVE_STEP),
};

/** Opens the testers' panel and handles their keyboard shortcuts. */
export class TestController extends MVC.MController<TestModel> {
  constructor() {
    super();
    this.setup(TestModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'TestController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Test_OpenView, this.open, this);
    system.changeListener(on, 'keydown', this.onKeyPressed, this);
  }

  private open(): void {
    UIManager.Open('ui/test/TestView');
  }

  private onKeyPressed(key: string): void {
    KEYBOARD_SHORTCUTS[key]?.();
  }
}

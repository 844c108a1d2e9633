import {
  assets,
  Camera,
  Color,
  Component,
  component,
  director,
  Graphics,
  groups,
  host,
  instantiate,
  Node,
  Prefab,
  Rect,
} from '#engine';
import { boot } from '#engine/browser/boot';
import { LanguageFun } from '#game/language/LanguageFun';
import '#game/language/initlang';
import { Cfg, type TableName } from '#game/config/Cfg';
import { MODES, viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { ModuleLauncher } from '#game/launch/features';
import { modeCode } from '#game/launch/modeCode';
import { UILauncher } from '#game/launch/UILauncher';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { openArena, SKILL } from './arena';
import { makePlayer } from './players';

const query = new URLSearchParams(location.search);
const UI = 'UI';
const modes = Object.keys(MODES).map(Number);

/** Where a mini-game's host has its own button, in CSS pixels from the upper right corner: below the status bar. */
const MENU = { right: 7, top: { short: 24, tall: 48 }, width: 87, height: 32 };
const TALL = 1.9;

/** As on a mini-game's host, whose own button lies over the game; the page shows its box. */
function addMenuButton(): void {
  const { right, width, height } = MENU;
  const { clientWidth, clientHeight } = document.querySelector('canvas')!;
  const top = clientHeight > TALL * clientWidth ? MENU.top.tall : MENU.top.short;
  const x = (clientWidth - right - width) / clientWidth;
  const y = (clientHeight - top - height) / clientHeight;
  host.menuButton = () => new Rect(x, y, width / clientWidth, height / clientHeight);
  const box = document.body.appendChild(document.createElement('div'));
  box.style.cssText =
    `position: fixed; right: ${right}px; top: ${top}px; width: ${width}px; height: ${height}px; ` +
    'border-radius: 16px; background: rgb(0 0 0 / 45%); pointer-events: none';
}

/** What the launcher does each frame. */
@component('Clock', { order: -1 })
class Clock extends Component {
  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }
}

/** An empty scene with the game's two cameras. */
function openScene(): Node {
  const canvas = new Node('Canvas');
  // A blow shakes what holds the fight's camera.
  const addCamera = (name: string, depth: number, cullGroups: string[]) =>
    canvas
      .addChild(new Node('holder'))
      .addChild(new Node(name))
      .addComponent(Camera)
      .setAttribute({ depth, cullGroups });
  const inFights = groups.names.filter((name) => name !== UI);
  addCamera('GameCamera', 0, inFights);
  addCamera('UICamera', 1, [UI]);
  const ground = canvas.addChild(new Node('ground')).addComponent(Graphics);
  ground.fillColor = Color.hex('#56708f');
  ground.fillRect(-5000, -5000, 10000, 10000);
  canvas.addComponent(Clock);
  director.runScene(canvas);
  return canvas;
}

/** The game after the player's login, without its lobby. */
async function startGame(): Promise<void> {
  await Promise.all(Object.keys(Cfg.keyJson).map((name) => Cfg.initByBaseConfig(name as TableName)));
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
  await LanguageFun.init(query.get('lang') ?? 'zh');
  UILauncher();
  ModuleLauncher();
  // As the login has it: one that comes late stays, over what it waited for.
  await assets.load('ui/loading/LoadingView', Prefab);
  Manager.vo.isGetData = true;
  Manager.vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  // In a first launch the guide would stand in the picture.
  Manager.vo.userVo.loginCount = 1;
  Notifier.send(ListenID.Login_Finish);
  makePlayer(query.get('player') ?? 'new');
}

/** Opens a view as the game does; any other prefab stands in the middle of the scene, and a skill is cast in a fight. */
async function show(path: string): Promise<void> {
  await boot(document.querySelector('canvas')!);
  if (query.has('menuButton')) addMenuButton();
  await assets.openResources();
  const canvas = openScene();
  await startGame();
  const param = JSON.parse(query.get('param') ?? 'null');
  if (path.startsWith(SKILL)) {
    openArena(canvas, Number(path.slice(SKILL.length)), param ?? {});
    return;
  }
  await modeCode.loadFor(path);
  const prefab = await assets.load(path, Prefab);
  const node = instantiate(prefab);
  if (!node.getComponent(MVC.BaseView)) {
    canvas.addChild(node);
    return;
  }
  node.destroy();
  const args = MVC.openArgs().setParam(param);
  const mode = modes.find((each) => viewsOf(each).scene === path);
  await new Promise<unknown>((opened) => {
    if (mode === undefined) {
      UIManager.Open(path, args.setOpenCallback(opened));
      return;
    }
    // A fight comes through its mode's door.
    Notifier.addListener(ListenID.Game_EndLoadMap, () => opened(null));
    Notifier.send(ListenID.Game_Load, mode, args);
  });
}

/** Lets a game that stands still go on for so long, frame by frame, however long a frame takes here. */
async function advance(seconds: number): Promise<void> {
  for (let frames = Math.round(seconds * 60); frames > 0; frames--) {
    // Only for this frame: the page's own ones count real time.
    director.resume();
    director.step(1 / 60);
    director.pause();
    // What was asked for arrives between frames.
    await new Promise((next) => setTimeout(next));
  }
}

/** What went wrong, for the program that takes the picture. */
const failure = show(query.get('prefab')!).then(
  () => {
    // Strips are taken by steps of their own.
    if (query.has('strip')) director.pause();
    return null;
  },
  (error: Error) => error.message,
);
Object.assign(window, { failure, advance });

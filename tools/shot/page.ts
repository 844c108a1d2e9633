import {
  assets,
  Camera,
  Color,
  Component,
  component,
  director,
  Graphics,
  instantiate,
  Node,
  nodeGroups,
  Prefab,
  platform,
  Rect,
} from '#engine';
import { boot } from '#engine/browser/boot';
import { LanguageFun } from '#game/language/LanguageFun';
import '#game/language/initlang';
import { Cfg, type TableName } from '#game/config/Cfg';
import { GAME_MODES, getModeViewPaths } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { ModuleLauncher } from '#game/launch/features';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { UILauncher } from '#game/launch/UILauncher';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { advance } from './advance';
import { openSkillArena, SKILL_PATH_PREFIX } from './arena';
import { loadSampleProgress } from './playerStates';

const query = new URLSearchParams(location.search);
const UI_GROUP_NAME = 'UI';
const modeIds = Object.keys(GAME_MODES).map(Number);

/**
 * Position and size of the menu button that a mini-app platform places over the game, in CSS pixels from the upper
 * right corner. On tall screens, the button is lower, because the status bar above it is taller.
 */
const MENU_BUTTON_LAYOUT = { right: 7, top: { short: 24, tall: 48 }, width: 87, height: 32 };
const MIN_TALL_SCREEN_ASPECT_RATIO = 1.9;

/** Simulates the button that mini-app platforms place over the game. The page shows a dark box in its place. */
function addMenuButton(): void {
  const { right, width, height } = MENU_BUTTON_LAYOUT;
  const { clientWidth, clientHeight } = document.querySelector('canvas')!;
  const top =
    clientHeight > MIN_TALL_SCREEN_ASPECT_RATIO * clientWidth
      ? MENU_BUTTON_LAYOUT.top.tall
      : MENU_BUTTON_LAYOUT.top.short;
  const x = (clientWidth - right - width) / clientWidth;
  const y = (clientHeight - top - height) / clientHeight;
  platform.getMenuButtonArea = () => new Rect(x, y, width / clientWidth, height / clientHeight);
  const buttonBox = document.body.appendChild(document.createElement('div'));
  buttonBox.style.cssText =
    `position: fixed; right: ${right}px; top: ${top}px; width: ${width}px; height: ${height}px; ` +
    'border-radius: 16px; background: rgb(0 0 0 / 45%); pointer-events: none';
}

/** Updates the game's clocks and views in each frame, as the launcher does. */
@component('FrameUpdater', { order: -1 })
class GameUpdater extends Component {
  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }
}

/** Opens an empty scene with the game's two cameras. */
function openScene(): Node {
  const canvas = new Node('Canvas');
  // Each camera needs a parent node of its own, because hits shake the parent of the fight's camera.
  const addCamera = (name: string, depth: number, visibleGroups: string[]) =>
    canvas
      .addChild(new Node('holder'))
      .addChild(new Node(name))
      .addComponent(Camera)
      .setAttribute({ depth, visibleGroups });
  const fightGroups = nodeGroups.names.filter((name) => name !== UI_GROUP_NAME);
  addCamera('GameCamera', 0, fightGroups);
  addCamera('UICamera', 1, [UI_GROUP_NAME]);
  const ground = canvas.addChild(new Node('ground')).addComponent(Graphics);
  ground.fillColor = Color.fromHex('#56708f');
  ground.fillRect(-5000, -5000, 10000, 10000);
  canvas.addComponent(GameUpdater);
  director.runScene(canvas);
  return canvas;
}

/** Starts the game as if the player had just logged in, but without the lobby. */
async function startGame(): Promise<void> {
  await Promise.all(Object.keys(Cfg.keyJson).map((name) => Cfg.initByBaseConfig(name as TableName)));
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
  await LanguageFun.init(query.get('lang') ?? 'zh');
  UILauncher();
  ModuleLauncher();
  // Load the loading screen in advance, as the login does. Otherwise it could open too late, and cover the displayed
  // view.
  await assets.load('ui/loading/LoadingView', Prefab);
  Manager.vo.isGetData = true;
  Manager.vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  // Skip the beginner's guide of the first launch, which would cover the view.
  Manager.vo.userVo.loginCount = 1;
  Notifier.send(ListenID.Login_Finish);
  loadSampleProgress(query.get('player') ?? 'new');
}

/**
 * Displays a prefab or a skill. Views are opened as in the game, skills are used in a simple fight, and all other
 * prefabs are placed in the middle of the scene.
 */
async function show(path: string): Promise<void> {
  await boot(document.querySelector('canvas')!);
  if (query.has('menuButton')) addMenuButton();
  await assets.loadResourcesBundle();
  const canvas = openScene();
  await startGame();
  const param = JSON.parse(query.get('param') ?? 'null');
  if (path.startsWith(SKILL_PATH_PREFIX)) {
    openSkillArena(canvas, Number(path.slice(SKILL_PATH_PREFIX.length)), param ?? {});
    return;
  }
  await modeCodeLoader.loadForView(path);
  const prefab = await assets.load(path, Prefab);
  const node = instantiate(prefab);
  if (!node.getComponent(MVC.BaseView)) {
    canvas.addChild(node);
    return;
  }
  node.destroy();
  const args = MVC.openArgs().setParam(param);
  const mode = modeIds.find((each) => getModeViewPaths(each).scene === path);
  await new Promise<unknown>((onOpened, failed) => {
    if (mode === undefined) {
      UIManager.Open(path, args.setOpenCallback(onOpened));
      return;
    }
    // A fight can't be opened like other views, but only through its mode.
    Notifier.addListener(ListenID.Game_EndLoadMap, () => onOpened(null));
    // The fight returns to the lobby if its level doesn't exist.
    Notifier.addListener(ListenID.Fight_BackToMain, () => failed(new Error('The fight could not begin.')));
    Notifier.send(ListenID.Game_Load, mode, args);
  });
}

/** The error message, or null if the prefab is displayed. The program that takes the screenshot reads it. */
const errorMessagePromise = show(query.get('prefab')!).then(
  () => {
    // Pause the game, because `advance` runs it step by step for a strip of screenshots.
    if (query.has('strip')) director.pause();
    return null;
  },
  (error: Error) => error.message,
);
Object.assign(window, { failure: errorMessagePromise, advance, isLoaderIdle: assets.isLoaderIdle });

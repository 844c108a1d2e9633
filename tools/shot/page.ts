import { assets, Camera, Color, director, Graphics, groups, instantiate, Node, Prefab } from '#engine';
import { boot } from '#engine/browser/boot';
import { Cfg } from '#game/config/Cfg';
import '#game/component/language/initlang';
import { MVC } from '#game/framework/MVC';

/** Prefabs name component classes of the whole game. */
import.meta.glob(['/src/game/**/*.ts', '!/src/game/**/*.d.ts'], { eager: true });

const query = new URLSearchParams(location.search);

async function openBundle(): Promise<void> {
  await new Promise<void>((done, failed) => {
    assets.loadBundle('resources', (error) => (error ? failed(error) : done()));
  });
}

async function speak(language: string): Promise<void> {
  await Cfg.initByBaseConfig('language');
  director.languageCode = language;
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
}

/** Shows one prefab in the middle of an empty scene. */
async function show(path: string): Promise<void> {
  await boot(document.querySelector('canvas')!);
  await openBundle();
  const language = query.get('lang');
  if (language) await speak(language);
  const canvas = new Node('Canvas');
  canvas.addChild(new Node('UICamera')).addComponent(Camera).cullGroups = [...groups.names];
  const ground = canvas.addChild(new Node('ground')).addComponent(Graphics);
  ground.fillColor = Color.hex('#56708f');
  ground.fillRect(-5000, -5000, 10000, 10000);
  director.runScene(canvas);
  const node = instantiate(await assets.load(path, Prefab));
  // As in the game, a view is as large as the screen.
  if (node.getComponent(MVC.BaseView)) node.setContentSize(director.windowSize);
  canvas.addChild(node);
}

/** What went wrong, for the program that takes the picture. */
const failure = show(query.get('prefab')!).then(
  () => null,
  (error: Error) => error.message,
);
Object.assign(window, { failure });

/*
 * Builds the object through which the engine reaches the platform: files, network, text, sound,
 * keyboard and device facts. Files and remote addresses share one loading path, which picks a
 * reader by kind and, for images, also hands the result to the GPU before it is returned. What the
 * platform lacks becomes a call that does nothing or an answer that says so.
 */
import type { TextureSource } from 'pixi.js';
import type { AudioHost, FileKind, Host } from '../core/host';
import { Rect } from '../core/rect';
import type { Screen } from '../screen/Screen';
import { mini } from './api';
import { editText } from './editText';
import { bring, readText } from './files';
import { gamePlace } from './gamePlace';
import { http, isOnline, openSocket } from './network';
import { dropPixels, readPicture } from './pictures';
import { restart } from './restart';
import { openStore } from './store';

/** Longer ones than this are told apart. */
const SHORT_MS = 200;

const readers: Record<FileKind, (path: string) => Promise<unknown>> = {
  text: readText,
  // Text that isn't valid JSON makes the load fail.
  json: async (path) => JSON.parse(await readText(path)),
  image: readPicture,
  // Whatever plays it reads it.
  audio: async (path) => {
    // Only makes sure that the subpackage is there. The path that is returned serves later as the
    // sound's source.
    await bring(path);
    return { path };
  },
};

/** Everything the engine asks of a mini-game's host. */
export function miniHost(screen: Screen, audio: AudioHost, isInFront: () => boolean): Host {
  const { texts } = screen;
  const load = async (path: string, kind: FileKind): Promise<unknown> => {
    const content = await readers[kind](path);
    if (kind === 'image') {
      // The upload has to come first: dropPixels removes the pixels and switches the picture to
      // the method that reads its file again.
      screen.upload(content as TextureSource);
      dropPixels(content as TextureSource);
    }
    return content;
  };
  return {
    now: () => Date.now(),
    random: () => Math.random(),
    store: openStore(),
    http,
    isOnline,
    openSocket,
    // The bundle's name becomes a folder in the path, by which bring can recognise a subpackage.
    file: (bundle, file, kind) => load(`${bundle}/${file}`, kind),
    remote: load,
    measureText: (text, style) => texts.measure(text, style),
    drawText: (block) => texts.draw(block),
    freeTexture: (texture) => texts.free(texture),
    audio,
    editText,
    copyText: (data) =>
      new Promise((done) => {
        // A missing clipboard and a refused copy both resolve to 'none', so callers needn't catch
        // them.
        if (!mini.setClipboardData) done('none');
        else mini.setClipboardData({ data, success: () => done('clipboard'), fail: () => done('none') });
      }),
    setLanguage() {},
    vibrate: (ms) => {
      // 250 ms gives the long vibration, 200 ms still the short one.
      if (ms > SHORT_MS) mini.vibrateLong?.({});
      else mini.vibrateShort?.({ type: 'medium' });
    },
    menuButton,
    isInFront,
    reload: restart,
    // Hosts open no addresses.
    openUrl() {},
    flags: readFlags(),
  };
}

/**
 * Answers in fractions of the game's area, counted from its lower left. In a game of 400 by 800 at
 * x 0, a box at left 300 and top 40, sized 80 by 32, has its bottom at 728 and becomes 0.75, 0.91,
 * 0.2, 0.04.
 */
function menuButton(): Rect | null {
  const box = mini.getMenuButtonBoundingClientRect?.();
  const { x, width, height } = gamePlace();
  // Some answer with an empty box until they have drawn it, and wide screens have room for it beside the game.
  if (!box?.width || box.left >= x + width) return null;
  const bottom = height - box.top - box.height;
  return new Rect((box.left - x) / width, bottom / height, box.width / width, box.height / height);
}

/**
 * Read once, when the host object is built.
 */
function readFlags(): Host['flags'] {
  const { platform, model = '', system = '', language = 'zh_CN' } = mini.getSystemInfoSync();
  // 'zh_CN' becomes 'zh-cn', whose first two letters give the language 'zh'.
  const locale = language.replace('_', '-').toLowerCase();
  return {
    browser: true,
    native: false,
    android: platform === 'android',
    ios: platform === 'ios',
    macos: platform === 'mac',
    online: true,
    userAgent: `${model} ${system}`,
    language: locale.slice(0, 2),
    locale,
    query: mini.getLaunchOptionsSync?.()?.query ?? {},
  };
}

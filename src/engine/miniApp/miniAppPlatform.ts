/*
 * Builds the object through which the engine reaches storage, network, files, text drawing, input
 * and vibration. Many of its members just forward to neighbouring modules or to the screen's text
 * renderer. Files take a longer path: a reader is chosen by file type, and an image is also
 * uploaded to the GPU and stripped of its pixels before the caller receives it. Storage and
 * environment are determined once, at creation, while the menu button's area is measured again at
 * each call.
 */
import type { TextureSource } from 'pixi.js';
import type { AudioOutput, FileType, Platform } from '../core/platform';
import { Rect } from '../core/rect';
import type { ScreenRenderer } from '../screen/ScreenRenderer';
import { miniAppApi } from './api';
import { loadPackageContaining, readText } from './files';
import { getGameArea } from './getGameArea';
import { loadTextureSource, releasePixels } from './images';
import { checkIfOnline, openSocket, sendRequest } from './network';
import { openTextInput } from './openTextInput';
import { restartApp } from './restart';
import { openStorage } from './store';

/**
 * Vibrations up to this many milliseconds count as short. Mini-app platforms only provide a short and a long vibration.
 */
const MAX_SHORT_VIBRATION_MS = 200;

const fileReaders: Record<FileType, (path: string) => Promise<unknown>> = {
  text: readText,
  json: async (path) => JSON.parse(await readText(path)),
  image: loadTextureSource,
  // Only the path is needed, because the audio player reads the file itself.
  audio: async (path) => {
    await loadPackageContaining(path);
    return { path };
  },
};

/** Creates the engine's interface to a mini-app platform. */
export function createMiniAppPlatform(
  screen: ScreenRenderer,
  audio: AudioOutput,
  isInFront: () => boolean,
): Platform {
  const { textRenderer } = screen;
  const load = async (path: string, type: FileType): Promise<unknown> => {
    const content = await fileReaders[type](path);
    if (type === 'image') {
      // The upload has to come first, because releasePixels sets the resource to null and would
      // leave nothing to upload.
      screen.uploadTexture(content as TextureSource);
      releasePixels(content as TextureSource);
    }
    return content;
  };
  return {
    now: () => Date.now(),
    random: () => Math.random(),
    store: openStorage(),
    http: sendRequest,
    checkIfOnline,
    openSocket,
    loadFile: (bundle, file, type) => load(`${bundle}/${file}`, type),
    loadRemoteFile: load,
    measureTextWidth: (text, style) => textRenderer.measureWidth(text, style),
    renderText: (block) => textRenderer.draw(block),
    freeTexture: (texture) => textRenderer.freeTexture(texture),
    audio,
    openTextInput,
    // A missing clipboard function and a reported failure both resolve to 'none' instead of
    // rejecting, so callers have to check the result.
    copyText: (data) =>
      new Promise((done) => {
        if (!miniAppApi.setClipboardData) done('none');
        else
          miniAppApi.setClipboardData({ data, success: () => done('clipboard'), fail: () => done('none') });
      }),
    setLanguage() {},
    vibrate: (ms) => {
      if (ms > MAX_SHORT_VIBRATION_MS) miniAppApi.vibrateLong?.({});
      else miniAppApi.vibrateShort?.({ type: 'medium' });
    },
    getMenuButtonArea,
    isInFront,
    reload: restartApp,
    environment: getEnvironment(),
  };
}

function getMenuButtonArea(): Rect | null {
  const box = miniAppApi.getMenuButtonBoundingClientRect?.();
  const { x, width, height } = getGameArea();
  // Some platforms return an empty area until they have drawn the button. On wide screens, the button may be next to
  // the game.
  if (!box?.width || box.left >= x + width) return null;
  // The platform measures from the top, but the result counts from the bottom. In a game 800
  // pixels high, a button 32 high at top 40 gives 728, which becomes 0.91 as a fraction of the
  // height.
  const bottom = height - box.top - box.height;
  return new Rect((box.left - x) / width, bottom / height, box.width / width, box.height / height);
}

function getEnvironment(): Platform['environment'] {
  const { platform, model = '', system = '', language = 'zh_CN' } = miniAppApi.getSystemInfoSync();
  // The default 'zh_CN' becomes 'zh-cn', and its first two letters give the language 'zh'.
  const locale = language.replace('_', '-').toLowerCase();
  return {
    browser: true,
    native: false,
    ios: platform === 'ios',
    macos: platform === 'mac',
    online: true,
    userAgent: `${model} ${system}`,
    language: locale.slice(0, 2),
    locale,
  };
}

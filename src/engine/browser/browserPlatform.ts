import type { TextureSource } from 'pixi.js';
import type { FileType, Platform } from '../core/platform';
import type { ScreenRenderer } from '../screen/ScreenRenderer';
import type { Sound } from '../screen/Sound';
import { copyText } from './copyText';
import { checkIfOnline, fetchFile, fetchGameFile, sendRequest } from './network';
import { openSocket } from './openSocket';
import { openTextInput } from './openTextInput';
import { openStorage } from './store';

/** Creates the engine's interface to the browser. */
export function createBrowserPlatform(screen: ScreenRenderer, sound: Sound): Platform {
  const { textRenderer, canvas } = screen;
  const loadAndUpload = async (loading: Promise<unknown>, type: FileType): Promise<unknown> => {
    const content = await loading;
    if (type === 'image') screen.uploadTexture(content as TextureSource);
    return content;
  };
  return {
    now: () => Date.now(),
    random: () => Math.random(),
    store: openStorage(),
    http: sendRequest,
    checkIfOnline,
    openSocket,
    callNative: (globalThis as { callNative?: Platform['callNative'] }).callNative,
    loadFile: (bundle, file, type) =>
      loadAndUpload(fetchGameFile(getFileUrl(`${bundle}/${file}`), type), type),
    loadRemoteFile: (url, type) => loadAndUpload(fetchFile(url, type), type),
    measureTextWidth: (text, style) => textRenderer.measureWidth(text, style),
    renderText: (block) => textRenderer.draw(block),
    freeTexture: (texture) => textRenderer.freeTexture(texture),
    audio: sound,
    openTextInput: (edit) => openTextInput(canvas, edit),
    copyText,
    setLanguage: (language) => {
      document.documentElement.lang = language;
    },
    vibrate: (ms) => void navigator.vibrate?.(ms),
    getMenuButtonArea: () => null,
    isInFront: () => document.hasFocus(),
    reload: () => location.reload(),
    environment: getEnvironment(),
  };
}

/**
 * Returns the URL of a file. In a built page, the name of `manifest.json` contains a hash, so its URL comes from the
 * page's preload link.
 */
const getFileUrl = (path: string): string =>
  document.querySelector<HTMLLinkElement>(`link[href^="${path.replace(/json$/, '')}"]`)?.href ?? path;

function getEnvironment(): Platform['environment'] {
  const { userAgent, maxTouchPoints } = navigator;
  const isMac = /Macintosh/.test(userAgent);
  return {
    browser: true,
    native: false,
    /** iPads identify themselves as desktop computers, but have a touchscreen. */
    ios: /iPhone|iPad|iPod/.test(userAgent) || (isMac && maxTouchPoints > 1),
    macos: isMac && maxTouchPoints <= 1,
    get online() {
      return navigator.onLine;
    },
    get language() {
      return navigator.language.slice(0, 2).toLowerCase();
    },
    get locale() {
      return navigator.language.toLowerCase();
    },
    userAgent,
  };
}

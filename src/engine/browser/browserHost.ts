import type { TextureSource } from 'pixi.js';
import type { FileKind, Host } from '../core/host';
import type { Screen } from '../screen/Screen';
import type { Sound } from '../screen/Sound';
import { copyText } from './copyText';
import { editText } from './editText';
import { fetchFile, fetchOwn, http, isOnline } from './files';
import { openSocket } from './sockets';
import { openStore } from './store';

/** Everything the engine asks of the page it runs in. */
export function browserHost(screen: Screen, sound: Sound): Host {
  const { texts, canvas } = screen;
  const take = async (coming: Promise<unknown>, kind: FileKind): Promise<unknown> => {
    const content = await coming;
    if (kind === 'image') screen.upload(content as TextureSource);
    return content;
  };
  return {
    now: () => Date.now(),
    random: () => Math.random(),
    store: openStore(),
    http,
    isOnline,
    openSocket,
    shell: (globalThis as { callNative?: Host['shell'] }).callNative,
    file: (bundle, file, kind) => take(fetchOwn(addressOf(`${bundle}/${file}`), kind), kind),
    remote: (url, kind) => take(fetchFile(url, kind), kind),
    measureText: (text, style) => texts.measure(text, style),
    drawText: (block) => texts.draw(block),
    freeTexture: (texture) => texts.free(texture),
    audio: sound,
    editText: (edit) => editText(canvas, edit),
    copyText,
    setLanguage: (language) => {
      document.documentElement.lang = language;
    },
    vibrate: (ms) => void navigator.vibrate?.(ms),
    menuButton: () => null,
    isInFront: () => document.hasFocus(),
    reload: () => location.reload(),
    openUrl: (url) => void open(url, '_blank', 'noopener'),
    flags: readFlags(),
  };
}

/** The page may name a file with its version: browsers may have stored an older one under the bare name. */
const addressOf = (path: string): string =>
  document.querySelector<HTMLLinkElement>(`link[href^="${path}?"]`)?.href ?? path;

function readFlags(): Host['flags'] {
  const { userAgent, maxTouchPoints } = navigator;
  const mac = /Macintosh/.test(userAgent);
  return {
    browser: true,
    native: false,
    android: /Android/.test(userAgent),
    /** Tablets of this system say they were desktops. */
    ios: /iPhone|iPad|iPod/.test(userAgent) || (mac && maxTouchPoints > 1),
    macos: mac && maxTouchPoints <= 1,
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
    query: Object.fromEntries(new URLSearchParams(location.search)),
  };
}

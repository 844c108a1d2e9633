import { host } from '../core/host';
import { scene } from '../core/scene';
import { chooseFaces } from './fonts';
import { Label } from './Label';
import { RichText } from './RichText';

/** Texts are written in this language (`ja`, `zh-Hant`): also those that stand get the letters that its readers know. */
export function writeIn(language: string): void {
  host.setLanguage(language);
  if (!chooseFaces(language)) return;
  const texts = [Label, RichText].flatMap((type) =>
    scene.root.getComponentsInChildren<Label | RichText>(type),
  );
  for (const text of texts) text.changed();
}

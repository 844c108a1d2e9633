import { host } from '../core/host';
import { scene } from '../core/scene';
import { Label } from './Label';
import { RichText } from './RichText';
import { written } from './written';

/** From here on all texts are written as readers of this language know it, also those that stand. */
export function writeIn(language: string): void {
  host.setLanguage(language);
  if (language === written.language) return;
  written.language = language;
  const texts = [Label, RichText].flatMap((type) =>
    scene.root.getComponentsInChildren<Label | RichText>(type),
  );
  for (const text of texts) text.changed();
}

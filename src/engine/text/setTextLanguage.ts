import { platform } from '../core/platform';
import { scene } from '../core/scene';
import { Label } from './Label';
import { RichText } from './RichText';
import { textLanguage } from './textLanguage';

/** Sets the language of all texts, including those that are already displayed. Fonts and line breaks depend on it. */
export function setTextLanguage(language: string): void {
  platform.setLanguage(language);
  if (language === textLanguage.current) return;
  textLanguage.current = language;
  const texts = [Label, RichText].flatMap((type) =>
    scene.root.getComponentsInChildren<Label | RichText>(type),
  );
  for (const text of texts) text.refresh();
}

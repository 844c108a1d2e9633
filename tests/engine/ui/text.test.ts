/*
 * Tests labels and rich texts, from parsing markup and breaking lines to the size of the node and
 * the shapes drawn. Expected widths follow from the simple character widths of the headless
 * platform, so they can be added up by hand. A label is measured in the next frame, so its tests
 * run one before they read the size, while a rich text is laid out as soon as it is changed. Some
 * tests replace hooks or the text language, which are shared by all labels, and put them back at
 * the end.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  director,
  Label,
  LabelOutline,
  Overflow,
  RichText,
  SpriteFrame,
  setTextLanguage,
  Texture,
} from '#engine';
import type { TextStyle } from '#engine/core/platform';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { breakIntoLines } from '#engine/text/breakIntoLines';
import { parseMarkup } from '#engine/text/markup';
import { createBox, getDrawnShapes } from './drawnShapes';

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

/**
 * Creates a label. In headless tests, full-width characters are as wide as the font size, and all others half as wide.
 */
function createLabel(width: number, fields: object): Label {
  // The given fields come last, so they can replace the default font size and line height.
  return createBox(width, 10)
    .addComponent(Label)
    .setAttribute({ fontSize: 20, lineHeight: 24, ...fields });
}

describe('a label', () => {
  it('gives its node the size of the text by the next frame', async () => {
    const { node } = createLabel(0, { string: '金币 12' });
    // Two full-width characters and three narrow ones, including the space, give 2 × 20 + 3 × 10 =
    // 70.
    await game.runFrame();
    expect([node.width, node.height]).toEqual([70, 24]);
  });

  it('is only measured once when it is new', async () => {
    // Creating the label sets several fields that affect its width, but they must lead to one
    // measurement together.
    const measure = vi.spyOn(game.platform, 'measureTextWidth');
    createLabel(0, { string: 'a' });
    await game.runFrame();
    expect(measure).toHaveBeenCalledOnce();
  });

  // The columns are the text, the width available and the number of lines. For example, a width of
  // 60 holds three Chinese characters, so seven need three lines, and a width of 50 cuts twelve
  // letters into 5, 5 and 2. An empty line counts too.
  it.each([
    ['Chinese text between any characters', '一二三四五六七', 60, 3],
    ['text at spaces', 'one two three', 80, 2],
    ['words that are too long for a line', 'abcdefghijkl', 50, 3],
    ['no line before a punctuation mark', '一二三，四', 60, 2],
    ['Korean text at spaces', '강한 무기', 60, 2],
    ['text at its own line breaks', 'a\n\nb', 200, 3],
  ])('wraps %s', async (_name, string, width, lines) => {
    const { node } = createLabel(width, { string, overflow: Overflow.RESIZE_HEIGHT });
    await game.runFrame();
    expect([node.width, node.height]).toEqual([width, lines * 24]);
  });

  it('adapts its font size to a new height', async () => {
    // The text needs 4 × 40 = 160 of the 200 units in width, so only the height limits its size.
    const fields = { string: '一二三四', fontSize: 40, lineHeight: 50, overflow: Overflow.SHRINK };
    const { node } = createLabel(200, fields);
    node.height = 50;
    await game.runFrame();
    const getTextHeight = () => getDrawnShapes(node)[0].bounds[3] - getDrawnShapes(node)[0].bounds[1];
    const before = getTextHeight();
    node.height = 25;
    await game.runFrame();
    expect(getTextHeight()).toBe(before / 2);
  });

  it('converts any value to text, and passes it through the translation hook', () => {
    // The hook is static and applies to every label, so the old one is kept and restored for the
    // tests that follow.
    const { transformText } = Label;
    Label.transformText = (_label, text) => (text === '你好' ? 'Hello' : text);
    const newLabel = createLabel(0, { string: 12 });
    expect(newLabel.string).toBe('12');
    newLabel.string = '你好';
    expect(newLabel.string).toBe('Hello');
    Label.transformText = transformText;
  });

  it('is adapted to the language only once, even if it is copied afterwards', () => {
    // A second call for the same text would be visible, because it would lower the size from 17 to
    // 14.
    Label.onLabelLoad = (loaded) => {
      loaded.fontSize -= 3;
    };
    const { scene } = director;
    // Without a parent the label isn't loaded yet, so it gets its font size before the hook sees
    // it. Adding it to the scene then triggers the hook.
    const newLabel = createBox(0, 0, { parent: null }).addComponent(Label).setAttribute({ fontSize: 20 });
    newLabel.node.parent = scene;
    const copy = newLabel.node.copy().setAttribute({ parent: scene });
    // The hook is removed before the check, so a failure can't carry it over into other tests.
    Label.onLabelLoad = null;
    expect([newLabel.fontSize, copy.getComponent(Label)!.fontSize]).toEqual([17, 17]);
  });

  it('is drawn again with the right font when the language changes', async () => {
    const fontFamilies: string[] = [];
    // The replacement notes the font of each text run instead of rendering it. Since exactly two
    // entries are expected, the label must be rendered once per language, although its string
    // stays the same.
    vi.spyOn(game.platform, 'renderText').mockImplementation(({ textRuns }) => {
      fontFamilies.push(...textRuns.map(({ style }) => style.fontFamily));
      return new Texture();
    });
    const { node } = createLabel(0, { string: '直' });
    for (const language of ['ja', 'ko']) {
      setTextLanguage(language);
      await game.runFrame();
      getDrawnShapes(node);
    }
    setTextLanguage('');
    expect(fontFamilies).toEqual([expect.stringContaining('JP'), expect.stringContaining('KR')]);
  });

  it('has an outline as long as the outline component exists', () => {
    const newLabel = createLabel(0, { string: 'x' });
    const outline = newLabel.addComponent(LabelOutline);
    outline.width = 3;
    expect(newLabel.outline?.width).toBe(3);
    // No frame runs in between, so the outline has to disappear immediately.
    outline.destroy();
    expect(newLabel.outline).toBeUndefined();
  });
});

describe('a rich text', () => {
  // The base style has neither colour nor outline, so any that appear in a part come from its
  // tags.
  const baseStyle: TextStyle = { fontSize: 20, lineHeight: 24, fontFamily: '', bold: false };
  /**
   * Lists the parts of a text, each after its style in brackets. A star means bold. Colour, outline and size are only
   * listed if they differ from the base style.
   */
  const describeParts = (markup: string) =>
    parseMarkup(markup, baseStyle)
      .map(({ text, style }) => {
        const outline = style.outline && `${style.outline.color.toHex()}/${style.outline.width}`;
        const size = style.fontSize === baseStyle.fontSize ? undefined : style.fontSize;
        // Missing marks are false or undefined and are filtered out. The rest keep a fixed order:
        // star, colour, outline, size.
        const marks = [style.bold && '*', style.color?.toHex(), outline, size].filter(Boolean);
        return marks.length > 0 ? `[${marks.join(' ')}]${text}` : text;
      })
      .join('|');

  // Closing tags are matched by kind, so they may overlap, and a stray one is dropped. An unclosed
  // tag lasts until the end, and an inner colour gives way to the outer one again. Unknown tags
  // and single signs stay as text, while an invalid colour has no effect. Entities are decoded
  // once, so an escaped ampersand doesn't form a new entity.
  it.each([
    ['余<color=#00ff00>3</c>次', '余|[#00ff00]3|次'],
    ['<b>a<color=red>b</b>c</color>d', '[*]a|[* #ff0000]b|[#ff0000]c|d'],
    ['<outline color=black width=3>x</outline>', '[#000000/3]x'],
    ["<outline width=2 color='#474747'>x", '[#474747/2]x'],
    ['<color=#0fffff>a<color=white>b</color>c', '[#0fffff]a|[#ffffff]b|[#0fffff]c'],
    ['a</color> <i>b</i>', 'a| <i>b</i>'],
    ['<size=30>a</size><br/>b', '[30]a|\n|b'],
    ['<color=%s>a</c>', 'a'],
    ['1 < 2 && 3 > 2', '1 < 2 && 3 > 2'],
    ['&lt;b&gt;&amp;lt;', '<b>&lt;'],
  ])('parses %j', (markup, spans) => {
    expect(describeParts(markup)).toBe(spans);
  });

  // A line holds 60 units, or three full-width characters. Where the fourth may not start a line,
  // the one before it moves down too, so "一二三！！四" breaks after "一二". This also applies to small
  // kana and the long vowel mark. An opening bracket can't end a line, a change of style is no
  // place to break, and a no-break space holds its neighbours together.
  it.each([
    ['一二三！！四', ['一二', '三！！', '四']],
    ['一二<b>三</b>，四', ['一二', '三，四']],
    ['一二《三四', ['一二', '《三四']],
    ['一二三”four', ['一二', '三”', 'four']],
    ['<b>one </b>four', ['one', 'four']],
    ['a <b>bc</b>def', ['a', 'bcdef']],
    ['会心ダメー', ['会心', 'ダメー']],
    ['一二ちょっと', ['一二', 'ちょっ', 'と']],
    ['ハンバーガー', ['ハン', 'バー', 'ガー']],
    ['一二三\u00a04 五', ['一二', '三\u00a04', '五']],
  ])(
    'wraps %j without lines that are too long, start with a comma or end with a space',
    (markup, expected) => {
      const lines = breakIntoLines(parseMarkup(markup, baseStyle), 60);
      expect(lines.map(({ textRuns }) => textRuns.map(({ text }) => text).join(''))).toEqual(expected);
      // The width of a line must match its runs even after a space at its end was dropped.
      for (const { width, textRuns } of lines)
        expect(width).toBe(textRuns.reduce((sum, run) => sum + run.width, 0));
    },
  );

  // The limit of 125 fits six full-width characters. "装備の発動間隔" needs 140, and filling the line
  // would cut the second word after three characters, so the break moves back to the end of the
  // first phrase.
  it.each([
    ['正面に飛び、5節を断ち割る。', ['正面に飛び、', '5節を', '断ち割る。']],
    ['発動間隔 -20.5%', ['発動間隔', '-20.5%']],
    ['装備の発動間隔', ['装備の', '発動間隔']],
    ['次のウェーブ後に', ['次の', 'ウェーブ後に']],
    ['フレンチブルドッグの盾', ['フレンチ', 'ブルドッグの', '盾']],
    ['連続攻撃を強化\u00a03 回', ['連続攻撃を', '強化\u00a03 回']],
  ])('wraps the Japanese text %j between its phrases', (text, expected) => {
    // The language is global and must be set while the lines are broken. It is reset before the
    // check, so a failure doesn't affect later tests.
    setTextLanguage('ja');
    const lines = breakIntoLines(parseMarkup(text, baseStyle), 125);
    setTextLanguage('');
    expect(lines.map(({ textRuns }) => textRuns.map((run) => run.text).join(''))).toEqual(expected);
  });

  it('makes pictures as high as their line', () => {
    const rich = createBox(0, 0).addComponent(RichText).setAttribute({ fontSize: 20, lineHeight: 24 });
    // The atlas is set first because assigning the text lays it out at once. A picture of 96 × 48
    // shrinks to 48 × 24, and the digit adds 10, which makes 58. The picture is on the left, from
    // -29 to 19, but is drawn second.
    rich.imageAtlas = { getSpriteFrame: () => new SpriteFrame(new Texture({ width: 96, height: 48 })) };
    rich.text = "<img src='coin'/>3";
    expect([rich.node.width, rich.node.height, getDrawnShapes(rich.node)[1].bounds]).toEqual([
      58,
      24,
      [-29, -12, 19, 12],
    ]);
  });

  it('is laid out immediately when its text or its maximum width is set', () => {
    const rich = createBox(0, 0).addComponent(RichText).setAttribute({ fontSize: 20, lineHeight: 24 });
    rich.text = '一二<color=red>三四</c>五';
    // Setting the text puts a bold tag in front of it, and the string shows the result.
    expect(rich.string).toBe('<b>一二<color=red>三四</c>五');
    expect([rich.node.width, rich.node.height]).toEqual([100, 24]);
    // Three characters fit into 70 units, so the wider line is 60, and two lines are 48 high.
    rich.maxWidth = 70;
    expect([rich.node.width, rich.node.height]).toEqual([60, 48]);
  });
});

it('a label with digits uses pictures of the digits once they are loaded', async () => {
  const digit = () => new SpriteFrame(new Texture({ width: 28, height: 36 }));
  // The pictures have to be passed when a game is created, so the one from the setup is replaced.
  // The variable is reassigned, so the cleanup ends the new game.
  game.end();
  game = HeadlessGame.create({ resources: { 'img/digits/1': digit(), 'img/digits/k': digit() } });
  const newLabel = createLabel(0, { string: '11K', fontSize: 36, useDigitImages: true });
  await game.runFrame();
  // Until the pictures are loaded the label uses normal text: three narrow characters of 18 units.
  expect(newLabel.node.width).toBe(54);
  await game.runUntilIdle();
  await game.runFrame();
  // The outlines of neighbouring digits overlap, which makes the text narrower.
  expect(newLabel.node.width).toBe(76);
  // Each picture is 28 wide but starts 24 after the previous one, so the total is 3 × 28 - 2 × 4 =
  // 76.
  expect(getDrawnShapes(newLabel.node).map(({ bounds }) => bounds[0])).toEqual([-38, -14, 10]);
  // There is no picture for the question mark, so the whole label returns to normal text and its
  // width of 54.
  newLabel.string = '11?';
  await game.runFrame();
  expect(newLabel.node.width).toBe(54);
});

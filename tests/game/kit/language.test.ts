import { afterAll, describe, expect, it } from 'vitest';
import { Label, Node, RichText } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';
import { toTraditionalChinese } from '#game/language/traditional';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
globalThis.mokw = {
  你好: { id: '你好', en: 'Hello', jp: 'こんにちは' },
  '剩%d次': { id: '剩%d次', en: '%d left' },
  '%s和%s': { id: '%s和%s', en: '%s and %s' },
};

afterAll(() => game.end());

it('converts text to traditional characters, with the preferred form if there are several', () => {
  expect(toTraditionalChinese('发送里闲尝别签到 <b>5</b>')).toBe('發送裏閑嚐別簽到 <b>5</b>');
  expect(toTraditionalChinese('启为吃众秘伪')).toBe('啟為吃眾秘偽');
});

describe('a text', () => {
  it.each([
    ['zh', '你好', '你好', '你好'],
    ['tc', '发送', '發送', '发送'],
    ['en', '你好', 'Hello', 'Hello'],
    ['jp', '你好', 'こんにちは', 'こんにちは'],
    ['vn', '你好', '你好', 'Hello'],
    ['en', '没有', '没有', '没有'],
    ['en', 'constructor', 'constructor', 'constructor'],
  ])(
    'in %s: %s is displayed as %s, and LanguageFun.check returns %s',
    async (code, source, shown, checked) => {
      await LanguageFun.init(code);
      const label = new Node().addComponent(Label);
      label.string = source;
      expect([label.string, LanguageFun.check(source)]).toEqual([shown, checked]);
    },
  );

  it('is bold in a rich text, and translated as in a label', async () => {
    const rich = new Node().addComponent(RichText);
    await LanguageFun.init('en');
    rich.text = '你好';
    expect(rich.string).toBe('<b>Hello');
    await LanguageFun.init('tc');
    rich.text = '发送';
    expect(rich.string).toBe('<b>發送');
  });
});

describe('formatStr', () => {
  it.each<[string, unknown[], string]>([
    ['en', [], ''],
    ['en', ['你好'], 'Hello'],
    ['en', ['剩%d次', 2], '2 left'],
    ['en', ['%s和%s', '你好', '没有'], 'Hello and 没有'],
    ['vn', ['%s和%s', '你好', '没有'], 'Hello和没有'],
    ['zh', ['%d%', 12.5], '12.5%'],
    ['zh', ['%s的%d', 5, 6], '5的6'],
    ['zh', ['%d', '字'], '%d'],
    ['zh', ['关', 5], '关 5'],
    ['zh', ['%s: %d', '100%d', 7], '100%d: 7'],
    ['tc', ['发%s', '发'], '發發'],
  ])('in %s: %j becomes %s', async (code, values, text) => {
    await LanguageFun.init(code);
    expect(formatStr(...(values as [string]))).toBe(text);
  });
});

import { scriptText } from './webPage';

test('a script reads the text unchanged', () => {
  const text = `https://shop.example/?a="b'&c=\\d\r\n\u2028\u2029\${e}`;
  const literal = scriptText(text);
  expect(new Function(`return ${literal}`)()).toBe(text);
  expect(literal).not.toMatch(/[\n\r\u2028\u2029]/);
});

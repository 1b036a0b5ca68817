// Lists of names written as one text: short to read, and the compiler still knows each name.
type Parts<Text extends string> = Text extends `${infer Line}\n${infer Rest}`
  ? Parts<Line> | Parts<Rest>
  : Text extends `${infer Word} ${infer Rest}`
    ? Word | Parts<Rest>
    : Text;

export type Words<Text extends string> = Exclude<Parts<Text>, ''>;

export const wordsOf = <const Text extends string>(text: Text) =>
  text.trim().split(/\s+/) as Words<Text>[];

// What was ordered, a row for each goods.
import { type GoodsGroup, type GoodsLine } from '../goods/goods';
import { GoodsLineRow } from '../goods/GoodsLineRow';

/** How prices are written, and what stands in the pill between them and the name. */
export type LineTexts = (line: GoodsLine) => {
  price?: string;
  memberPrice?: string;
  points?: string;
};

interface Props {
  group: GoodsGroup | undefined;
  textsOf: LineTexts;
  /** What a press on a goods does, if anything. */
  openerOf(line: GoodsLine): (() => void) | undefined;
}

export const GoodsLines = ({ group, textsOf, openerOf }: Props) =>
  group?.shop.map((line, index) => (
    <GoodsLineRow
      key={`${index} ${line.number}`}
      line={line}
      {...textsOf(line)}
      onPress={openerOf(line)}
    />
  ));

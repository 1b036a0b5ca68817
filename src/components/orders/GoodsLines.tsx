// The products of an order, one row each.
import { type GoodsGroup, type GoodsLine } from '../goods/goods';
import { GoodsLineRow } from '../goods/GoodsLineRow';

/** Returns the texts for the prices and for the points between name and prices. */
export type LineTexts = (line: GoodsLine) => {
  price?: string;
  memberPrice?: string;
  points?: string;
};

interface Props {
  group: GoodsGroup | undefined;
  textsOf: LineTexts;
  /** Returns what a press on the product does, or undefined. */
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

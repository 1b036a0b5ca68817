// Exact decimal arithmetic for amounts, which are texts: floating point numbers would round them.
const GROUPING = /[,，\s¥￥$€£]/g;
const NUMBER = /^([+-]?)(\d*)\.?(\d*)(?:e([+-]?\d{1,3}))?$/i;
/** In characters. Longer texts are not amounts, and parsing them would take long. */
const LONGEST = 400;

const powerOfTen = (power: number) => 10n ** BigInt(power);

/** The number `units` ÷ 10^`scale`. */
class Decimal {
  constructor(
    readonly units: bigint,
    readonly scale: number,
  ) {}

  /** Halves are rounded away from zero. */
  toFixed(decimals = 0) {
    const size = this.units < 0n ? -this.units : this.units;
    const dropped = powerOfTen(Math.max(0, this.scale - decimals));
    const added = powerOfTen(Math.max(0, decimals - this.scale));
    const rounded = (size * added + dropped / 2n) / dropped;
    const digits = String(rounded).padStart(decimals + 1, '0');
    const point = digits.length - decimals;
    const sign = this.units < 0n && rounded > 0n ? '-' : '';
    return sign + digits.slice(0, point) + (decimals > 0 ? `.${digits.slice(point)}` : '');
  }

  toString() {
    return this.toFixed(this.scale);
  }
}

/** Returns 0 for everything that is not a number. */
function toDecimal(value: unknown) {
  if (value instanceof Decimal) return value;
  const text = typeof value === 'object' ? '' : String(value).replace(GROUPING, '');
  const [, sign = '', whole = '', fraction = '', exponent = '0'] =
    text.length > LONGEST ? [] : (NUMBER.exec(text) ?? []);
  if (!whole && !fraction) return new Decimal(0n, 0);
  const units = BigInt(sign + whole + fraction);
  const scale = fraction.length - Number(exponent);
  return scale < 0 ? new Decimal(units * powerOfTen(-scale), 0) : new Decimal(units, scale);
}

function sum(a: Decimal, b: Decimal) {
  const scale = Math.max(a.scale, b.scale);
  const scaled = ({ units, scale: own }: Decimal) => units * powerOfTen(scale - own);
  return new Decimal(scaled(a) + scaled(b), scale);
}

export const BC = {
  add: (a: unknown, b: unknown) => sum(toDecimal(a), toDecimal(b)),
  sub: (a: unknown, b: unknown) => sum(toDecimal(a), BC.mul(b, -1)),
  mul(a: unknown, b: unknown) {
    const [first, second] = [toDecimal(a), toDecimal(b)];
    return new Decimal(first.units * second.units, first.scale + second.scale);
  },
};

/** Removes grouping, currency signs and blanks from a displayed number such as "￥ 1,234.50". */
export function fmt2Number(value: unknown, decimals?: number) {
  const number = toDecimal(value);
  return decimals === undefined ? number.toString() : number.toFixed(decimals);
}

/** An amount without grouping. With 0 decimals only ".00" is removed, so that no price looks rounded. */
export function fmt2Money(value: unknown, decimals = 2) {
  const amount = toDecimal(value);
  return decimals === 0 ? amount.toFixed(2).replace('.00', '') : amount.toFixed(decimals);
}

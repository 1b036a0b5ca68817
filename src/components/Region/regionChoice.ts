// The choice of a province, a city and a district, one level after the other.
export interface RegionNode {
  label: string;
  /** The number that the server uses for the region. */
  value: string;
  children?: RegionNode[];
}

type Level = 'province' | 'city' | 'district';

/** A level without a choice has the label "" and the value "0". */
export type PickedRegion = Record<Level, { label: string; value: string }>;
/** Each level is given by its label as a text, or by its value as a number. */
export type RegionNames = Partial<Record<Level, string | number>>;

export interface RegionChoice {
  /** The chosen regions, beginning with the province. */
  chosen: readonly RegionNode[];
  /** The level whose list is shown: 0 provinces, 1 cities, 2 districts. */
  shown: number;
  isComplete: boolean;
}

const LEVELS: readonly Level[] = ['province', 'city', 'district'];

export const listOf = (tree: RegionNode[], { chosen }: RegionChoice, level: number) =>
  level === 0 ? tree : (chosen[level - 1]?.children ?? []);

/** Chooses the named regions, up to the first name that is unknown. `depth` is the number of levels to choose. */
export function choiceOf(tree: RegionNode[], depth: number, names: RegionNames): RegionChoice {
  const chosen: RegionNode[] = [];
  let list = tree;
  for (const level of LEVELS.slice(0, depth)) {
    const name = names[level];
    const node = name
      ? list.find(({ label, value }) =>
          typeof name === 'number' ? Number(value) === name : label === name,
        )
      : undefined;
    if (!node) break;
    chosen.push(node);
    list = node.children ?? [];
  }
  const isComplete = chosen.length === depth;
  // If the last chosen region has no further levels, the list that contains this region is shown.
  const shown = chosen.length && (isComplete || !list.length) ? chosen.length - 1 : chosen.length;
  return { chosen, shown, isComplete };
}

/** A region without further levels completes the choice, even if it is a province or a city. */
export function choose({ chosen, shown }: RegionChoice, depth: number, node: RegionNode) {
  const isComplete = shown >= depth - 1 || !node.children?.length;
  return {
    chosen: [...chosen.slice(0, shown), node],
    shown: isComplete ? shown : shown + 1,
    isComplete,
  };
}

/** Shows the list of an earlier level again and clears the levels below it. */
export function goBack({ chosen }: RegionChoice, depth: number, level: number): RegionChoice {
  return {
    chosen: chosen.slice(0, level + 1),
    shown: level,
    isComplete: level >= depth - 1 && chosen.length > level,
  };
}

export function pickedRegion({ chosen }: RegionChoice): PickedRegion {
  const pick = (level: number) => {
    const { label = '', value = '0' } = chosen[level] ?? {};
    return { label, value };
  };
  return { province: pick(0), city: pick(1), district: pick(2) };
}

import { type Family, isStrong } from "./families";
import { materials } from "./materials";

/** Heroes that somebody gives: of one camp or any (-1), with so many stars. */
export interface Others {
  any?: boolean;
  star: number;
  count: number;
}

/** What one part of a star-up takes. */
export interface Cost {
  /** Copies of the hero himself, as he is found. */
  self?: number;
  others?: Others[];
  items?: readonly (readonly [id: number, count: number])[];
  /** So many seals of any kind. */
  seals?: number;
}

export interface Step {
  /** A star-up is one payment, or several tasks that are done in any order. */
  tasks: readonly Cost[];
  /** All is paid at once, for which the shrine has a recipe too. */
  direct: boolean;
}

const at = (star: number, count = 1): Others => ({ star, count });
const any = (star: number, count = 1): Others => ({ any: true, star, count });
const { sand, essence } = materials;
const direct = (cost: Cost): Step => ({ tasks: [cost], direct: true });
const tasks = (...costs: Cost[]): Step => ({ tasks: costs, direct: false });

/** Heroes who end at five stars rise by merging. */
const weakSteps: Readonly<Record<number, Step>> = {
  1: direct({ others: [at(1)] }),
  2: direct({ others: [at(2)] }),
  3: direct({ others: [at(3, 2)] }),
  4: direct({ others: [at(4, 2)] }),
};

/** Nine layers lead through a realm; every third one takes heroes of one's own kind. */
const realm = (depth: number): Step =>
  tasks(
    { items: [[essence, 10 * depth]] },
    { items: [[essence, 15 * depth]], seals: 10 * depth },
    { self: 1, items: [[essence, 20 * depth]] },
    { items: [[essence, 25 * depth]], seals: 15 * depth },
    { others: [any(6)], items: [[essence, 30 * depth]] },
    { self: 1, items: [[essence, 35 * depth]] },
    { items: [[essence, 40 * depth]], seals: 20 * depth },
    { others: [any(7)], items: [[essence, 45 * depth]] },
    { self: 1, items: [[essence, 60 * depth]] },
  );

const strongSteps: Readonly<Record<number, Step>> = {
  5: direct({ self: 1, others: [at(5)], items: [[sand, 20]] }),
  6: direct({ others: [at(5, 3)], items: [[sand, 40]] }),
  7: direct({ self: 1, others: [at(6), at(5, 2)], items: [[sand, 80]] }),
  8: direct({ self: 1, others: [at(6), any(5, 3)], items: [[sand, 120]] }),
  9: tasks({ self: 1 }, { others: [at(6)] }, { others: [any(5, 3)], items: [[sand, 100]] }, { seals: 10 }),
  10: tasks({ self: 1 }, { others: [at(6, 2)] }, { others: [any(6)], items: [[sand, 150]] }, { seals: 20 }),
  11: tasks({ self: 1 }, { others: [at(7)] }, { others: [any(6, 2)], items: [[sand, 200]] }, { seals: 30 }),
  12: tasks({ self: 2 }, { others: [at(8)] }, { others: [any(7)], items: [[sand, 300]] }, { seals: 40 }),
  13: realm(1),
  14: realm(2),
  15: realm(3),
  16: realm(4),
  17: realm(5),
};

/** What leads a hero beyond a star; nothing for those at their end. */
export const stepOf = (family: Family, star: number): Step | undefined =>
  (isStrong(family) ? strongSteps : weakSteps)[star];

/** Heroes of chaos are too few to ask for them. */
export const campOf = ({ camp }: Family, { any }: Others): number => (any || camp === 6 ? -1 : camp);

interface Spent {
  /** Copies of himself, and how many of them were for tasks. */
  self: number;
  selfInTasks: number;
  own: Others[];
  any: Others[];
  items: [number, number][];
}

/** All that a hero has taken on his way from his first star to this one. */
export function spentUntil(star: number): Spent {
  const steps = Object.entries(strongSteps).flatMap(([from, step]) => (Number(from) < star ? [step] : []));
  const costs = steps.flatMap(step => step.tasks);
  const selvesIn = (list: readonly Cost[]): number => list.reduce((total, cost) => total + (cost.self ?? 0), 0);
  const others = costs.flatMap(cost => cost.others ?? []);
  const sum = (list: Others[]): Others[] =>
    [...new Set(list.map(one => one.star))].map(each => ({
      star: each,
      count: list.filter(one => one.star === each).reduce((total, one) => total + one.count, 0),
    }));
  const items = new Map<number, number>();
  for (const [id, count] of costs.flatMap(cost => cost.items ?? [])) items.set(id, (items.get(id) ?? 0) + count);
  return {
    self: selvesIn(costs),
    selfInTasks: selvesIn(steps.filter(step => !step.direct).flatMap(step => step.tasks)),
    own: sum(others.filter(one => !one.any)),
    any: sum(others.filter(one => one.any)),
    items: [...items],
  };
}

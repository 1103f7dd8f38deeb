import type { SkillArg } from "./SkillArgCell";
import { type SkillLevels, skillArgs } from "./skillArgs";

/**
 * A skill that is being tuned. It changes the rows that the whole game shares, so the next battle shows what came of it;
 * nothing is stored.
 */
export class SkillDraft {
  /** What the rows said before they were changed, by skill. */
  private static readonly _unedited = new Map<number, SkillLevels>();

  constructor(private readonly _levels: SkillLevels) {}

  get first(): SkillLevels[string] {
    return this._levels[1];
  }

  /** What can be tuned, as the first level has it. */
  get args(): SkillArg[] {
    return skillArgs.map(argInfo => ({ argInfo, value: this.first[argInfo[0]] }));
  }

  /** Writes what was changed into all levels; in the rest each keeps its own. */
  write(args: readonly SkillArg[]): void {
    const { first } = this;
    const changed = args.filter(({ argInfo: [field], value }) => first[field] !== value);
    if (!changed.length) return;
    const { _unedited } = SkillDraft;
    if (!_unedited.has(first.id)) _unedited.set(first.id, structuredClone(this._levels));
    const values = Object.fromEntries(changed.map(({ argInfo: [field], value }) => [field, value]));
    for (const row of Object.values(this._levels)) Object.assign(row, values);
  }

  restore(): void {
    const unedited = SkillDraft._unedited.get(this.first.id);
    for (const [level, row] of Object.entries(unedited ?? {})) Object.assign(this._levels[level], row);
  }
}

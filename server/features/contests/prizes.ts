import type { Row, World } from "#server/feature";

/** The row of a table of rewards that belongs to a place: each row names the last place of its band. */
export const bandOf = ({ tables }: World, table: string, heading: string, place: number): Row | undefined =>
  place < 1
    ? undefined
    : tables
        .get(table)
        .rows.toSorted((one, other) => one.number(heading) - other.number(heading))
        .find(row => place <= row.number(heading));

/** How `SimAPI.sortOn` sorts; the two add up. */
export class SortOpts {
  static readonly NUMERIC = 1;
  static readonly DESCENDING = 2;
}

import { Record } from "../Record";

/** Portrait and body of a player. */
export class Feature extends Record<{ head?: number; model?: number }> {
  get head(): number | undefined {
    return this._data.head;
  }
  get model(): number | undefined {
    return this._data.model;
  }
}

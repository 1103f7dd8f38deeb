import { Container } from "../Container";
import { fillChildren } from "./data";

/** A group of controls. Its data fills the children of the same names; list cells are boxes that do more with it. */
export class Box<T = unknown> extends Container {
  private _data?: T;

  get dataSource(): T | undefined {
    return this._data;
  }
  set dataSource(value: T | undefined) {
    this._data = value;
    this.showData(value);
  }

  /** Shows new data. Called without any, a plain box keeps what it shows. */
  protected showData(data: T | undefined): void {
    fillChildren(this, data);
  }
}

import type { Container } from "../Container";

const components = new WeakMap<Container, ScriptComponent[]>();

declare const hung: unique symbol;
/** Says of a control that a scene has hung such a component on it; the build writes it into the screens' types. */
export interface Hung<Component> {
  readonly [hung]: Component;
}

/** Something that a scene hangs on a control to make it do more. Its properties may be set before it has its control. */
export class ScriptComponent<T extends Container = Container> {
  private _owner?: T;

  /** The component of this class on a control: `CoinIcon.of(this.icon)`. */
  static of<C extends ScriptComponent>(this: new (...args: never[]) => C, owner: Container & Hung<C>): C {
    return components.get(owner)?.find(component => component instanceof this) as C;
  }

  get owner(): T | undefined {
    return this._owner;
  }
  set owner(owner: T | undefined) {
    if (!owner || owner === this._owner) return;
    this._owner = owner;
    const others = components.get(owner);
    if (others) others.push(this);
    else components.set(owner, [this]);
    if (owner.onStage) this.awake();
    else owner.once("display", this, this.awake);
  }

  /** Called once, when its control first comes on the stage. */
  protected awake(): void {}
}

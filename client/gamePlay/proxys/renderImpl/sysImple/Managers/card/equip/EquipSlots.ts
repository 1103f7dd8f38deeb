import type { Container } from "#engine/Container";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import type { Card } from "../cardBase/Card";
import type { HeroPart } from "../panel/HeroPart";

/** What a hero wears. */
export class EquipSlots implements HeroPart {
  constructor(protected readonly _ui: yingxiongxinxiUI) {}

  render(_hero: Card): void {}

  press(_target: Container): boolean {
    return false;
  }
}

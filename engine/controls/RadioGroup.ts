import { ItemGroup } from "./ItemGroup";
import { Radio } from "./Radio";

/** Choices that exclude each other. */
export class RadioGroup extends ItemGroup {
  protected override createButton(): Radio {
    return new Radio();
  }
}

import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";

const GAP = 80;
const ROW_GAP = 20;
/** Where the middle of the first row lies. */
const TOP = 40;

/** The buttons of a tip, "btn0" and on, two in a row. A single one in the last row stands on the right. */
export class BtnBox extends Box {
  /** Places the visible buttons; tips call it when they have chosen which those are. */
  renderBtns(): void {
    const buttons = this.buttons.filter(({ visible }) => visible);
    const right = buttons.length > 1 ? buttons[0].width + GAP : 0;
    let y = TOP;
    let bottom = 0;
    buttons.forEach((button, index) => {
      const isSecond = index % 2 === 1;
      const left = index < 2 ? 0 : right - buttons[index - 1].width - GAP;
      button.pos(index === 0 || (isSecond && index > 1) ? left : right, y);
      bottom = y + button.height / 2;
      if (isSecond) y += button.height + ROW_GAP;
    });
    this.size(Math.max(1, right), Math.max(1, bottom));
  }

  private get buttons(): Container[] {
    const buttons: Container[] = [];
    for (let button = this.getChildByName("btn0"); button; button = this.getChildByName(`btn${buttons.length}`))
      buttons.push(button);
    return buttons;
  }
}

import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { pk9UI } from "#ui/pk9UI";
import type { Champion } from "../arena/ArenaTop3Box";

/** Somebody on the podium, and how he is worshipped. */
export interface Worshipped extends Champion {
  worship: number;
  /** The player can't worship him: he has done so today, or it is he himself. */
  isClosed: boolean;
}

const buttonsOf = ({ btnWorship0, btnWorship1, btnWorship2 }: pk9UI): Button[] => [
  btnWorship0,
  btnWorship1,
  btnWorship2,
];

/** Shows the first three on their steps; an empty place can't be worshipped. */
export function showPodium(screen: pk9UI, places: readonly (Worshipped | undefined)[]): void {
  const { box0, box1, box2, labWorship0, labWorship1, labWorship2 } = screen;
  const labels = [labWorship0, labWorship1, labWorship2];
  buttonsOf(screen).forEach((button, index) => {
    const champion = places[index];
    button.disabled = !champion || champion.isClosed;
    labels[index].text = champion?.worship ?? 0;
  });
  [box0, box1, box2].forEach((box, index) => {
    // figures take long to make
    if (box.dataSource !== places[index]) box.dataSource = places[index];
  });
}

/** The place whose button was pressed, from 1; 0 for none. */
export const pressedPlace = (screen: pk9UI, target: Container): number =>
  (buttonsOf(screen) as Container[]).indexOf(target) + 1;

/** One cell that a search has reached, and the way back from it. */
export class Node {
  canMove = false;
  parent: Node | null = null;
  /** The way so far, the guess of what is left, and their sum. */
  G = 0;
  H = 100000;
  F = 100000;
  aroundNodes: Node[] | null = null;

  constructor(
    public coordX: number,
    public coordY: number,
    public index: number,
  ) {}
}
